/*
 * Carries payment data in a chain of records, each passing its base's values up and adding its
 * own: device and country, then the player, then item, price and order. The two sealed records at
 * the end add the fields particular to one service.
 */
namespace WordSort;

// What services are told of a payment.

public record TrackInfoBase(string deviceId, string country);
public record TrackPlayerInfo(string deviceId, string country, long userId) : TrackInfoBase(deviceId, country);
public record TrackPayInfo(string deviceId, string country, long userId, long itemId, long price, string orderId) : TrackPlayerInfo(deviceId, country, userId);

public sealed record TrackFBPayFinishInfo(
    string deviceId, string country, long userId, long itemId, long price, string orderId, string fb_currency, string fb_content_id)
    : TrackPayInfo(deviceId, country, userId, itemId, price, orderId);

/// <summary>
/// The revenue travels as text, beside the whole-number price inherited from TrackPayInfo.
/// </summary>
public sealed record TrackAFPayFinishInfo(
    string deviceId, string country, long userId, long itemId, long price, string orderId, string af_revenue, string af_currency, string af_receipt_id)
    : TrackPayInfo(deviceId, country, userId, itemId, price, orderId);

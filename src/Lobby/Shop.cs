using Messages;
using wordmsg;
using wordmsg.store;

namespace Lobby;

/// <summary>Books paid orders, each once, and keeps what players have used of the day's offers.</summary>
sealed class Shop(Lobby lobby) : Feature
{
    const long Day = ComputerPlayers.Day;

    /// <summary>Under its number.</summary>
    sealed record Order(string Product, long Player, long Time);

    /// <summary>As a player's game told it last.</summary>
    sealed record ShopState(UpdatePurchaseStateRequest Told, long Time);

    public override void Serve()
    {
        Answer<PostPaidRequest, PostPaidResponse>("api/WordStoreService/postPaid", Book);
        Answer<VoidRequest, GetPurchaseStateResponse>("api/WordStoreService/GetPurchaseState", (player, _) => StateOf(player));
        Answer<UpdatePurchaseStateRequest, UpdatePurchaseStateResponse>("api/WordStoreService/UpdatePurchaseState", Keep);
    }

    PostPaidResponse Book(Account player, PostPaidRequest asked)
    {
        if (StoreToken.Read(asked.token) is not { } token || token.Product != asked.outItemId || !lobby.Store.Takes<Order>(token.Order))
            throw new Refusal((int)HttpCode.ParamsError, "The store has sold nothing like that");
        if (lobby.Store.Find<Order>(token.Order) != null) throw new Refusal(ErrorCode.OrderBooked, "The order is finished");
        lobby.Store.Put(token.Order, new Order(token.Product, player.Id, lobby.Now));
        return new() { result = token.Order };
    }

    // --- What was used today

    long DayStart => Season.DayStart(lobby.Now);

    /// <summary>A day begins with nothing used.</summary>
    UpdatePurchaseStateRequest Today(UpdatePurchaseStateRequest? told) => told?.today_state_reset_time >= DayStart ? told
        : new() { version = told?.version ?? 0, purchased_coin_pack_ids = told?.purchased_coin_pack_ids ?? [], today_state_reset_time = DayStart };

    GetPurchaseStateResponse StateOf(Account player)
    {
        var kept = lobby.Store.Find<ShopState>(player.Id);
        if (kept != null && Season.IsBeyondTomorrow(kept.Told.today_state_reset_time, lobby.Now))
        {
            kept.Told.today_state_reset_time = DayStart;
            lobby.Store.Put(player.Id, kept);
        }
        var used = Today(kept?.Told);
        return new()
        {
            last_updated_at = kept?.Time ?? 0, version = used.version, purchased_coin_pack_ids = used.purchased_coin_pack_ids,
            today_state_reset_time = used.today_state_reset_time, today_no_ads_extra_coin_received = used.today_no_ads_extra_coin_received,
            daily_no_ads_extra_coin_num = used.daily_no_ads_extra_coin_num,
            today_limited_coin_received_count = used.today_limited_coin_received_count,
            today_limited_coin_ad_received_count = used.today_limited_coin_ad_received_count,
            today_limited_prop_purchased_count = used.today_limited_prop_purchased_count,
            today_limited_cash_prop_purchased_count = used.today_limited_cash_prop_purchased_count,
            today_limited_config = Offers(),
        };
    }

    UpdatePurchaseStateResponse Keep(Account player, UpdatePurchaseStateRequest told)
    {
        var kept = lobby.Store.Find<ShopState>(player.Id)?.Told;
        if (told.version < kept?.version) throw new Refusal((int)HttpCode.ArchiveIdError, "Older than what is kept");
        if (told.today_state_reset_time < DayStart)
        {
            // Of a day that is over: what was used today stays.
            var today = Today(kept);
            (today.version, today.purchased_coin_pack_ids) = (told.version, told.purchased_coin_pack_ids);
            told = today;
        }
        // A clock that is ahead doesn't spare the next days their beginning, but for tomorrow's, which it has had.
        if (Season.IsBeyondTomorrow(told.today_state_reset_time, lobby.Now)) told.today_state_reset_time = DayStart;
        lobby.Store.Put(player.Id, new ShopState(told, lobby.Now));
        return new();
    }

    // --- What is offered today

    /// <summary>For money, day by day: half as much again as the same money buys in coins, at the prices of a level.</summary>
    static readonly (int Prop, int Count, int Discount)[] tools = [(2001, 25, 33), (2002, 19, 34), (2003, 8, 37)];

    /// <summary>Start hints are sold nowhere else, and for less on weekends.</summary>
    TodayLimitedConfig Offers()
    {
        // The week begins on Monday.
        var isWeekend = DayStart - Season.At(lobby.Now).Start >= 5 * Day;
        var tool = tools[DayStart / Day % tools.Length];
        return new()
        {
            next_reset_time = DayStart + Day,
            coin_num = 30, coin_receive_limit = 1, coin_ad_receive_limit = 3,
            prop_id = 3001, prop_num = 10, prop_price = isWeekend ? 300 : 400, prop_discount = isWeekend ? 25 : 0, prop_purchase_limit = 5,
            cash_prop_id = tool.Prop, cash_prop_num = tool.Count, cash_prop_price = 99, cash_prop_discount = tool.Discount, cash_prop_purchase_limit = 1,
        };
    }
}

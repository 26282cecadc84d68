/*
 * Names two values numbered from 1, so an unset 0 is neither.
 */
namespace WordSort;

public enum UserSex { Boy = 1, Girl }

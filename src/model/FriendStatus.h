#pragma once

// What friends see of a player.
enum class FriendStatus { Menu = 0, Matchmaking = 1, OfflineMatch = 2, OnlineMatch = 3, Offline = 4 };

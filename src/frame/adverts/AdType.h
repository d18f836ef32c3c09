#pragma once

// What the player gets for watching.
enum class AdType { Gem = 1, DailyReward = 2, LuckyWheel = 3 };

#pragma once

// What players throw at each other during a match.
enum class RealtimeGiftType { None = -1, Bomb = 1, Egg = 2, Flower = 3, Heart = 4, Punch = 5, Tomato = 6 };

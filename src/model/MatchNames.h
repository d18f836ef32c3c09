#pragma once

// The seats of a match.
enum class PlayerGameID { Player_Zero = 0, Player_One = 1, Player_Two = 2, Player_Three = 3 };
enum class SideColorType { None = -1, Red = 0, Green = 1, Yellow = 2, Blue = 3 };  // seat n has colour n

// The arenas, named after eight cities.
enum class Arena_Type {
  Arena_Tehran = 0,
  Arena_Yazd = 1,
  Arena_Isfahan = 2,
  Arena_Shiraz = 3,
  Arena_Jeddah = 4,
  Arena_Riyadh = 5,
  Arena_Mekka = 6,
  Arena_Medina = 7,
};

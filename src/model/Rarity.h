#pragma once

enum class Rarity { Standard = 0, Rare = 1, Epic = 2, Legendary = 3 };

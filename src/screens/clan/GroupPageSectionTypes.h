#pragma once

// What the clan's tab shows.
enum class GroupPageSectionTypes { PlayerLevelBelow = 0, PlayerHasNoGroup = 1, GroupChat = 2 };

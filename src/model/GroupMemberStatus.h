#pragma once

// The role of a player in a clan, as the realtime server numbers it.
enum class GroupMemberStatus { SuperAdmin = 0, Admin = 1, Member = 2, JoinRequest = 3, None = 4 };

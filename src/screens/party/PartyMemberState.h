#pragma once

// How the player came into the lobby. Whoever is locked can't invite friends yet.
enum class PartyMemberState { Locked = 0, Leader = 1, Member = 2 };

#pragma once

enum class ChannelType { Room = 1, DirectMessage = 2, Group = 3 };  // as the realtime server numbers them

#pragma once

// A quick phrase inside its pack.
enum class ChatNumber {
  None = -1,
  Chat_01,
  Chat_02,
  Chat_03,
  Chat_04,
  Chat_05,
  Chat_06,
  Chat_07,
  Chat_08,
  Chat_09,
  Chat_10,
  Chat_11,
  Chat_12,
  Chat_13,
  Chat_14,
};

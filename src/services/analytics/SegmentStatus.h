#pragma once

// Tells the analytics, once a day, how far the player has come and what he owns; and always which segment
// that makes.
void SendSegmentStatus();

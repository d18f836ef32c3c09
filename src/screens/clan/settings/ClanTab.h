#pragma once

// The clan's tab as the clan is by now, where home is the top panel. Once nobody waits for it any more, a
// player who has gone to another tab meanwhile stays there.
void ShowClanTab(bool isAwaited = true);

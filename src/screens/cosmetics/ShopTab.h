#pragma once

// Where coins and gems are to be had. Home takes the place of whatever panel is on top.
void OpenShopTab();

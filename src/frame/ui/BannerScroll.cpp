#include "frame/ui/BannerScroll.h"

#include "platform/GameClock.h"

static constexpr int bannersCount = 2;
static constexpr double bannerStep = 5.2, bannerRest = 5;  // seconds

void BannerScroll::Start() {
  Clock().Every(
      this, bannerStep, bannerStep, [this] { ScrollBanners(); }, GameClock::Pace::Scaled);
}

void BannerScroll::ScrollBanners() {
  if (Clock().Now() - lastBannerScroll > bannerRest) OnPageChange((page + 1) % bannersCount);
}

void BannerScroll::OnPageChange(int newPage) {
  if (newPage == page || newPage < 0) return;  // a list that is filled anew has none for a moment
  page = newPage;
  lastBannerScroll = Clock().Now();
}

#include "platform/ServiceLocator.h"

namespace {

struct ICounts {
  virtual ~ICounts() = default;
};
struct Wheel : IService {};
struct BigWheel : Wheel, ICounts {};

}  // namespace

class Services : public testing::Test {
 protected:
  Services() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
  }
  ~Services() override { ServiceLocator::Clear(); }

  const std::shared_ptr<Wheel> wheel = std::make_shared<Wheel>();
  const std::shared_ptr<BigWheel> bigWheel = std::make_shared<BigWheel>();
};

TEST_F(Services, AreFoundByWhatTheyAre) {
  ServiceLocator::Register(wheel);
  ServiceLocator::Register(bigWheel);
  EXPECT_EQ(ServiceLocator::Find<Wheel>(), wheel);
  EXPECT_EQ(ServiceLocator::Find<BigWheel>(), bigWheel);
  EXPECT_EQ(ServiceLocator::Find<ICounts>(), bigWheel);
}

TEST_F(Services, AMissingOneIsNamed) {
  ServiceLocator::Register(wheel);
  ServiceLocator::Clear();
  try {
    ServiceLocator::Find<QObject>();
    FAIL();
  } catch (const std::exception& error) {
    EXPECT_STREQ(error.what(), "Service of type 'QObject' could not be found.");
  }
}

TEST_F(Services, ReplaceTakesThePlaceOfTheFirst) {
  ServiceLocator::Replace<Wheel>(wheel);
  ServiceLocator::Register(wheel);
  ServiceLocator::Replace<Wheel>(bigWheel);
  EXPECT_EQ(ServiceLocator::Find<Wheel>(), wheel);  // was there twice
  ServiceLocator::UnRegister<Wheel>();
  EXPECT_EQ(ServiceLocator::Find<Wheel>(), bigWheel);
}

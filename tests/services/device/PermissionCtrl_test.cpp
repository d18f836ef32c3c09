/*
 * Plays the system's side of a permission request by hand and checks when the control asks and
 * what its listeners hear. The fixture is itself the IPermissions service: it keeps the callback
 * of the last request, and the test calls it later as the player's answer.
 */
#include "services/device/PermissionCtrl.h"

#include "platform/IPermissions.h"

using testing::ElementsAre;

class Microphone : public testing::Test, public IPermissions {
 protected:
  Microphone() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    // An empty owner makes a pointer that does not own the fixture, so clearing the locator cannot
    // delete it.
    ServiceLocator::Register({std::shared_ptr<void>(), static_cast<IPermissions*>(this)});
    PermissionCtrl::MicrophonePermissionCallback.Add(&owner, [this](bool granted) { answers += granted; });
  }
  ~Microphone() override { ServiceLocator::Clear(); }
  bool Has(const QString&) const override { return has; }
  void Request(const QString&, std::function<void(PermissionAnswer)> onAnswer) override { answer = onAnswer; }

  bool has = false;
  std::function<void(PermissionAnswer)> answer;
  QList<bool> answers;
  QObject owner;
};

TEST_F(Microphone, IsAskedForUntilItIsGranted) {
  // Passing true makes the constructor ask at once, without a call to CheckPermission.
  PermissionCtrl control(true);
  EXPECT_TRUE(control.IsRequesting());
  answer(PermissionAnswer::Denied);
  control.CheckPermission();
  answer(PermissionAnswer::Granted);
  EXPECT_TRUE(control.HasPermission());
  has = true;
  // Emptied so that a new request would show. With the permission already there none is made, yet
  // listeners still hear a third answer, true.
  answer = {};
  control.CheckPermission();
  EXPECT_FALSE(answer);
  EXPECT_THAT(answers, ElementsAre(false, true, true));
}

TEST_F(Microphone, AnswersAfterItsScreenHasGone) {
  // The control dies at the end of this statement, while its callback stays in the fixture;
  // calling that must do nothing.
  std::make_unique<PermissionCtrl>()->CheckPermission();
  answer(PermissionAnswer::Granted);
  EXPECT_THAT(answers, testing::IsEmpty());
}

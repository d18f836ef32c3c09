#pragma once

struct AuthenticateResponse;

// What a proven address does to this device's account.
namespace AccountChange {

// The address belongs to another account: that one takes this one's place, and the game begins anew with it.
// All services and screens end here.
void SignInTo(const AuthenticateResponse& profile);

void OpenNewHome();  // nothing lies above it

}  // namespace AccountChange

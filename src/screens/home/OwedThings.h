#pragma once

#include <QCoro/QCoroTask>

struct SpecialOfferData;

// As soon as it is paid: the server that offers it may not know yet.
bool IsBought(const SpecialOfferData& offer);

// Gets the player what he has paid for or earned and not got yet, since an answer was lost or the game ended
// in between. What can't be had now is tried again from the next home screen.
QCoro::Task<> SettleOwed();

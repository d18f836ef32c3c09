#pragma once

#include "model/Rewards.h"

// What a player has paid for in the store.
struct Order {
  QString number;
  QString player;  // the account's number
  QString sku;
  QList<BasicReward> rewards;  // what it brings

  JSON_FIELDS(Order, number, player, sku, rewards)
};

// The orders that the server hasn't granted yet. They outlive the game, and stay their player's when another
// account signs in.
namespace OpenOrders {

QList<Order> OfPlayer();  // who is signed in
void Remember(const Order& order);
void Settle(const Order& order);

}  // namespace OpenOrders

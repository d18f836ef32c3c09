#pragma once

#include <QByteArray>
#include <QString>

namespace server {

// The pictures that offers, sponsors and announcements show, made of the game's own ones.
namespace Pictures {

// "http://.../pictures/760x428/great-niche/chest.png": a symbol on a piece of a larger picture, or on nothing
// where that is "none".
QString Address(const QString& server, int width, int height, const QString& back, const QString& symbol);
QByteArray Draw(const QString& path);  // a PNG; none when there are no such pictures

}  // namespace Pictures

}  // namespace server

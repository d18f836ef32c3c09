#pragma once

#include "platform/Json.h"

// Signed texts by which the local server knows its players again.
QString SignToken(const JsonObject& claims, int seconds);
JsonNode ReadToken(const QString& token);  // its claims; null when it was forged or has ended

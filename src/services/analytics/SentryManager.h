#pragma once

#include "platform/ServiceLocator.h"

// Has its place among the services, and nothing to do: crash reports start by themselves.
class SentryManager : public IService {};

#pragma once

// Carries out a feature that only the game of the home region has.
class IProductionEnvResolver {
 public:
  virtual ~IProductionEnvResolver() = default;
  virtual void Resolve() = 0;
};

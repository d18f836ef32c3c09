#pragma once

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <vector>

// The marker of every object that the registry may hold.
class IService {
 public:
  virtual ~IService() = default;
};

// The registry of the long-lived managers, found by type. Callers look up on every use, so that a full
// reset reaches each later look-up; a flow that waits keeps its own reference.
class ServiceLocator {
 public:
  static void Init() {
    if (!instance) instance = std::make_unique<ServiceLocator>();
  }
  static void Clear() {
    const auto old = std::move(instance);  // a service may look others up while it goes
  }

  static void Register(std::shared_ptr<IService> service) {
    instance->services.push_back(std::move(service));
  }

  // The first registered service that is a T.
  template <class T>
  static std::shared_ptr<T> Find() {
    if (instance)
      for (const auto& service : instance->services)
        if (auto* found = dynamic_cast<T*>(service.get())) return {service, found};
    throw std::runtime_error("Service of type '" + TypeName(typeid(T)) + "' could not be found.");
  }

  template <class T>
  static bool Exists() {
    if (instance)
      for (const auto& service : instance->services)
        if (dynamic_cast<T*>(service.get())) return true;
    return false;
  }

  template <class T>
  static void UnRegister() {
    const std::shared_ptr<T> found = Find<T>();
    auto& services = instance->services;
    services.erase(std::find_if(services.begin(), services.end(), [&](const auto& service) {
      return dynamic_cast<T*>(service.get()) == found.get();
    }));
  }

  template <class T>
  static void Replace(std::shared_ptr<IService> service) {
    if (Exists<T>()) UnRegister<T>();
    Register(std::move(service));
  }

 private:
  static std::string TypeName(const std::type_info& type);

  static inline std::unique_ptr<ServiceLocator> instance;
  std::vector<std::shared_ptr<IService>> services;
};

#pragma once

#include <sys/resource.h>

#include <csignal>

// While it lives, no file can grow beyond 16 bytes, as on a disk that is full.
class FullDisk {
 public:
  FullDisk() {
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit small{16, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }

 private:
  rlimit before{};
  void (*const handler)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

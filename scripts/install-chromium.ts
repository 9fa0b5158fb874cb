import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { findChromium } from './support/chromium';

function apt(...args: string[]): void {
  spawnSync('apt-get', ['-q', '-o', 'DPkg::Lock::Timeout=120', ...args], {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

// Without a question only where nothing can go wrong: as root on a Debian system.
if (!findChromium() && process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
  apt('update');
  apt('install', '--yes', '--no-install-recommends', 'chromium-headless-shell', 'fonts-liberation');
  // Older releases have no package of the shell alone.
  if (!findChromium()) apt('install', '--yes', '--no-install-recommends', 'chromium', 'fonts-liberation');
}

// Where there is none, this fails and says how to get it.
const browser = await chromium.launch({ channel: 'chrome', executablePath: findChromium() });
await browser.close();

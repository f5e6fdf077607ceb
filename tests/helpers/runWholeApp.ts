import { format } from 'node:util';
import { runInThisContext } from 'node:vm';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { Alert, NativeModules, View } from 'react-native';
import { settings } from '../../backend/settings';
import type { Backend } from '../../backend/startBackend';
import { currentRouteName, resetStackTo } from '../../src/navigation/navigationRef';
import { tapWire } from './tapWire';

// It takes long, and many times that on a busy machine. The waits inside end by the app's clock.
jest.setTimeout(600_000);

/** All that a press sets in motion has come to rest by then. */
const REST_MS = 500;
const FRAME_MS = 100;
const RECT = { x: 0, y: 0, top: 0, left: 0, right: 0, bottom: 0, width: 0, height: 0 };

/** React notes where each element was made: Jest would have it go a hundred calls back. */
const STACK_DEPTH = 10;

/** What a phone has and Jest lacks. Whatever the system's dialogs ask, the player agrees. */
function mockPhone(): void {
  Error.stackTraceLimit = STACK_DEPTH;
  // Jest's own notes every call, and React makes millions.
  performance.now = () => Date.now();
  jest.useFakeTimers({
    doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask'],
    now: Date.parse('2026-07-15T18:00:00Z'),
  });
  // Here every frame of a movement renders anew.
  globalThis.requestAnimationFrame = (draw) => Number(setTimeout(() => draw(Date.now()), FRAME_MS));
  NativeModules.RNGoogleSignin = { getConstants: () => ({}) };
  Object.assign(View.prototype, { getBoundingClientRect: () => RECT });
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  jest.spyOn(console, 'info').mockImplementation();
}

/** The service ages with the app, and has modules of its own: those of the app must load with its address. */
async function startNearby(): Promise<Backend> {
  let backend!: Backend;
  await jest.isolateModulesAsync(async () => {
    const { systemClock } = await import('../../backend/clock');
    const { seededRandom } = await import('../../backend/seededRandom');
    const { startBackend } = await import('../../backend/startBackend');
    const clock = { ...systemClock, now: () => Date.now() };
    backend = await startBackend({ port: 0, clock, random: seededRandom(7), hasSeason: true });
  });
  process.env.EXPO_PUBLIC_RAVELO_API_URL = `${backend.url}/api/v1`;
  process.env.EXPO_PUBLIC_RAVELO_SOCKET_URL = backend.url;
  return backend;
}

/** Hears what the app throws, calls an error or leaves unheard. */
function hearFaults() {
  const faults: unknown[] = [];
  const note = (fault: unknown) => void faults.push(fault);
  jest.spyOn(console, 'error').mockImplementation((...words) => note(format(...words)));
  // The process that Jest shows its tests hears of no rejection.
  const { process: realProcess } = runInThisContext('globalThis') as typeof globalThis;
  realProcess.on('unhandledRejection', note);
  return { faults, note, stop: () => void realProcess.off('unhandledRejection', note) };
}

/** The phone's whole app, from the splash on, with the real service. */
export async function runWholeApp() {
  mockPhone();
  const backend = await startNearby();
  const { faults, note, stop } = hearFaults();
  const { App } = await import('../../src/shell/App');
  const { isSignedIn, signedInUserId, useAuthStore } = await import('../../src/store/auth.store');
  const { until } = tapWire();
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });

  /** Fails by the name of the step when anything goes wrong then or soon after, while requests get their answers. */
  const attempt = async (step: string, action: () => void, restMs = REST_MS) => {
    try {
      action();
      const end = Date.now() + restMs;
      await until(() => Date.now() >= end);
    } catch (error) {
      note(error);
    }
    if (faults.length > 0) throw new Error(`${step}: ${format(...faults.splice(0))}`);
  };

  return {
    backend,
    signedInUserId,
    attempt,
    open: async () => {
      render(createElement(App));
      await until(() => currentRouteName() === 'Login');
    },
    /** By hand, unless somebody is. */
    signIn: async (email: string) => {
      if (isSignedIn()) return;
      resetStackTo('Login');
      await until(() => screen.queryByPlaceholderText('Senha'));
      fireEvent.changeText(screen.getByPlaceholderText(/mail/), email);
      fireEvent.changeText(screen.getByPlaceholderText('Senha'), settings.demoPassword);
      await attempt('Entrar', () => fireEvent.press(screen.getByRole('button', { name: 'Entrar' })));
    },
    signOut: async () => {
      const { logout } = useAuthStore.getState();
      await logout().catch(() => undefined);
    },
    close: async () => {
      stop();
      await backend.close();
    },
  };
}

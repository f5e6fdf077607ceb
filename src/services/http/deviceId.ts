import { randomBytes, randomUuid } from '../../platform/randomSource';
import { getItem, setItem } from '../../platform/storage';

const DEVICE_ID_KEY = 'pv_client_device_id';
const VALID_DEVICE_ID = /^[\w.-]{12,128}$/;

function uuidFromBytes(): string {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6] & 15) | 64;
  bytes[8] = (bytes[8] & 63) | 128;
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}

async function readOrMakeDeviceId(): Promise<string> {
  const stored = await getItem(DEVICE_ID_KEY);
  if (stored && VALID_DEVICE_ID.test(stored)) return stored;
  const made = randomUuid() ?? uuidFromBytes();
  await setItem(DEVICE_ID_KEY, made);
  return made;
}

let inFlight: Promise<string> | null = null;

/** The id that this installation keeps for good, sign-outs included. */
export function getClientDeviceId(): Promise<string> {
  inFlight ??= readOrMakeDeviceId().finally(() => {
    inFlight = null;
  });
  return inFlight;
}

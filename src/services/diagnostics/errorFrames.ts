/**
 * Reduces stacks to short lists of frames or component names that hold no directories, hosts or
 * message text. Text lines and structured records take separate ways to a script location, then
 * meet in one formatter that writes both alike. Whatever does not match a strict pattern is
 * dropped or, for a method name, replaced.
 */
const MAX_LINES = 16;
const MAX_STACK_LENGTH = 12_000;
const MAX_COMPONENT_STACK_LENGTH = 6000;

const NAME = /^[A-Za-z_$][\w.$<>-]{0,79}$/;
/** A script file with line and column; the directories before it could name a person or a host. */
const LOCATION =
  /(?:^|[\\/])((?:[\w.-]{1,80}\.(?:bundle|hbc|jsx?|tsx?)|[\da-f]{32}):\d{1,12}(?::\d{1,12})?)$/i;
/** Positions in the packaged script are byte addresses. */
const PACKAGED_LOCATION = /^[\da-f]{32}:|\.(?:hbc|bundle):/i;
/**
 * Either a method with its location in brackets (groups 1 to 3) or a bare location (groups 4 and
 * 5); the groups of the other form stay undefined.
 */
const TEXT_FRAME = /^at (?:(\S+) \((address at )?(.+)\)|(address at )?(\S+))$/;

const frameLocation = (text: string) => LOCATION.exec(text)?.[1];

function formatFrame(method: unknown, location: string, isAddress: boolean): string {
  const name = typeof method === 'string' && NAME.test(method) ? method : '<unknown>';
  return `    at ${name} (${isAddress ? 'address at ' : ''}${location})`;
}

function structuredFrame(entry: unknown): string | null {
  // The fallback to an empty object lets a null entry end as null at the next check instead of
  // throwing.
  const { file, lineNumber, column, methodName } = (entry ?? {}) as Record<string, unknown>;
  if (typeof file !== 'string' || !Number.isSafeInteger(lineNumber)) return null;
  const position = Number.isSafeInteger(column) ? `${lineNumber}:${column}` : `${lineNumber}`;
  // Joined into the text form first, so that one pattern cuts the directories off both kinds:
  // "/app/main.hbc:1:9" becomes "main.hbc:1:9".
  const location = frameLocation(`${file}:${position}`);
  return location ? formatFrame(methodName, location, PACKAGED_LOCATION.test(location)) : null;
}

function textFrame(line: string): string | null {
  const match = TEXT_FRAME.exec(line.trim());
  if (!match) return null;
  const [, method, methodMarker, methodLocation, bareMarker, bareLocation] = match;
  const location = frameLocation(methodLocation ?? bareLocation);
  return location ? formatFrame(method, location, Boolean(methodMarker ?? bareMarker)) : null;
}

const isFrame = (frame: string | null): frame is string => frame !== null;

/** The frames of an error's stack, as text or as the platform's records, without anything personal. */
export function stackFrames(stack: unknown): string[] {
  // Records are cut to 16 before they are checked, so unusable ones among them leave fewer; text
  // is cut after the check, because message lines may come first.
  if (Array.isArray(stack)) return stack.slice(0, MAX_LINES).map(structuredFrame).filter(isFrame);
  if (typeof stack !== 'string') return [];
  const lines = stack.slice(0, MAX_STACK_LENGTH).split('\n');
  return lines.map(textFrame).filter(isFrame).slice(0, MAX_LINES);
}

export function componentNames(componentStack: unknown): string[] {
  if (typeof componentStack !== 'string') return [];
  const lines = componentStack.slice(0, MAX_COMPONENT_STACK_LENGTH).split('\n');
  // A line of another form becomes an empty text, which the name pattern then rejects.
  const names = lines.map((line) => /^\s*(?:in|at) (\S+)/.exec(line)?.[1] ?? '');
  return names.filter((name) => NAME.test(name)).slice(0, MAX_LINES);
}

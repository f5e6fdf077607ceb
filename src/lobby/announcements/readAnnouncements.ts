import { asList, asRecord, asText } from '../../utils/readFields';

export interface Announcement {
  id: string;
  title: string;
  /** Plain text; it stands back when there is `html`. */
  body: string;
  html: string;
  bannerUrl: string;
  /** Until the epoch ms `end`. */
  countdown: { label: string; end: number } | null;
  backgroundColor?: string;
  borderColor?: string;
  canHideForever: boolean;
  /** Shown once while the app runs, and not with every new lobby. */
  isPersistent: boolean;
  /** Only for those whom no notification reaches yet. */
  invitesToPush: boolean;
}

const COLOR =
  /^(#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})|[a-z]+|(rgb|hsl)a?\(\s*[\d.]+(\s*,\s*[\d.]+%?){2,3}\s*\))$/i;

const readText = (value: unknown): string => asText(value)?.trim() ?? '';

/** Nothing but a colour may reach a style: browsers read more into other texts. */
function readColor(value: unknown): string | undefined {
  const text = readText(value);
  return COLOR.test(text) ? text : undefined;
}

function readCountdown(endsAt: unknown, label: unknown): Announcement['countdown'] {
  const end = Date.parse(readText(endsAt));
  return Number.isNaN(end) ? null : { label: readText(label) || 'Termina em', end };
}

/** Of the reply to GET "/game/announcements": those that the lobby shows. */
export const readAnnouncements = (reply: unknown): Announcement[] =>
  asList(asRecord(reply).announcements)
    .map(asRecord)
    .filter(({ id }) => asText(id))
    .map((item) => ({
      id: item.id as string,
      title: readText(item.title),
      body: readText(item.body),
      html: item.body_format === 'html' ? readText(item.html) : '',
      bannerUrl: readText(item.banner_url),
      countdown: readCountdown(item.countdown_end, item.countdown_label),
      backgroundColor: readColor(item.background_color),
      borderColor: readColor(item.border_color),
      canHideForever: item.show_dismiss_forever !== false,
      isPersistent: item.persistent === true,
      invitesToPush: item.cta_action === 'ENABLE_PUSH',
    }));

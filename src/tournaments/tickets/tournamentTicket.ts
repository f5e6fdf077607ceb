import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

/** A place at a tournament that is played in person. */
export interface TournamentTicket {
  id: string;
  /** Shown at the door. */
  registrationCode: string;
  participantName: string;
  tournament: {
    name: string;
    /** ISO times. */
    startsAt: string;
    checkinTime: string;
    address: string;
    /** Reais. */
    entryFee: number | null;
    prize: number | null;
    /** Opens a map; empty where the address is of another kind. */
    mapsUrl: string;
  };
}

const MAP_ADDRESS = /^(https?|geo):/i;

function readTicket(value: unknown): TournamentTicket {
  const { id, registrationCode, participantName, tournament } = asRecord(value);
  const { name, startsAt, checkinTime, address, entryFee, prize, mapsUrl } = asRecord(tournament);
  const map = asText(mapsUrl) ?? '';
  return {
    id: String(id ?? ''),
    registrationCode: asText(registrationCode) ?? '',
    participantName: asText(participantName) ?? '',
    tournament: {
      name: asText(name) ?? '',
      startsAt: asText(startsAt) ?? '',
      checkinTime: asText(checkinTime) ?? '',
      address: asText(address) ?? '',
      entryFee: asFinite(entryFee) ?? null,
      prize: asFinite(prize) ?? null,
      mapsUrl: MAP_ADDRESS.test(map) ? map : '',
    },
  };
}

export const readTickets = (reply: unknown): TournamentTicket[] =>
  asList(asRecord(reply).tickets).map(readTicket);

export const NOT_KNOWN = '—';

const whenFormat = new Intl.DateTimeFormat('pt-BR', {
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
});

/** In the device's time zone. */
export function formatWhen(time: string): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? NOT_KNOWN : whenFormat.format(date);
}

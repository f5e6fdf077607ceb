import type { PodiumHonor } from '../theme/player/podiumHonors';
import { asFinite, asList, asRecord, asText } from './readFields';

export const readPodiumHonors = (sent: unknown): PodiumHonor[] =>
  asList(sent).flatMap((honor) => {
    const { place, kind, periodKey, validFrom, expiresAt } = asRecord(honor);
    const [shownPlace, period] = [asFinite(place), asText(periodKey)];
    if (shownPlace === undefined || !period) return [];
    return [
      {
        place: shownPlace,
        kind: asText(kind) ?? '',
        periodKey: period,
        validFrom: asText(validFrom) ?? '',
        expiresAt: asText(expiresAt) ?? '',
      },
    ];
  });

import type { KycStatus } from '../kycStatus';

export type WayPlace = 'cpf' | 'documents' | 'phone';
export type WayState = 'done' | 'inReview' | 'rejected' | 'now' | 'later';

const DOCUMENT_STATES: Partial<Record<string, WayState>> = {
  APPROVED: 'done',
  PENDING: 'inReview',
  REJECTED: 'rejected',
};

/** What the player has laid down on the way, what is asked for now, and what comes later. */
export function wayPlaces(status: KycStatus): { place: WayPlace; state: WayState }[] {
  const { documents, isCpfVerified, isPhoneVerified, needsCpf } = status;
  const states: [WayPlace, WayState | undefined][] = [
    ['cpf', isCpfVerified || !needsCpf ? 'done' : undefined],
    ['documents', DOCUMENT_STATES[documents]],
    ['phone', isPhoneVerified ? 'done' : undefined],
  ];
  return states.map(([place, state], index) => {
    const isNext = states.slice(0, index).every(([, before]) => before === 'done');
    return { place, state: state ?? (isNext ? 'now' : 'later') };
  });
}

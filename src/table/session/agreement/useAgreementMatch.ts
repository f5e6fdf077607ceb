import { useStore } from 'zustand';
import { useGameTable } from '../GameTableProvider';
import type { AgreementMatchState } from './createAgreementMatch';

export const useAgreementMatch = <Slice>(select: (state: AgreementMatchState) => Slice): Slice =>
  useStore(useGameTable().agreement, select);

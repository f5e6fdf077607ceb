import { toast } from '../../store/toast.store';

const KEY = 'tournament-table';

/** The bar, the waiting room and the call tell of the same table: it is one toast. */
export const tableToast = {
  first: (): void => toast.showKeyed(KEY, 'Sua partida está pronta. Entre em até 2 minutos.', 'info'),
  next: (): void => toast.showKeyed(KEY, 'Sua próxima partida está pronta.', 'info'),
  /** A dialog covers the call. */
  underDialog: (leftMs: number): void =>
    toast.showKeyed(
      KEY,
      'Sua partida do torneio está pronta. Feche esta janela para entrar.',
      'warning',
      leftMs,
    ),
  dismiss: (): void => toast.dismiss(KEY),
};

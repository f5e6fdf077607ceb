export type ActivationKind =
  | 'already_active'
  | 'activated'
  /** The iPhone hears calls only for an app on its home screen. */
  | 'ios_install_required'
  | 'permission_denied'
  | 'permission_dismissed'
  | 'unsupported'
  | 'service_worker_unavailable'
  | 'subscribe_failed'
  | 'backend_registration_failed'
  | 'backend_status_false'
  | 'unavailable'
  | 'timeout'
  | 'error';

/** How an attempt to turn notifications on ended. */
export interface PushActivationOutcome {
  kind: ActivationKind;
  /** For the support: players read it out. */
  diagnosticCode?: string;
}

const DIAGNOSTIC_CODES: Partial<Record<ActivationKind, string>> = {
  permission_denied: 'PERMISSION_DENIED',
  permission_dismissed: 'PERMISSION_DENIED',
  subscribe_failed: 'SUBSCRIBE_FAILED',
  backend_registration_failed: 'BACKEND_REGISTRATION_FAILED',
  backend_status_false: 'BACKEND_STATUS_FALSE',
  timeout: 'ACTIVATION_TIMEOUT',
  error: 'UNKNOWN',
};

export const outcomeOf = (
  kind: ActivationKind,
  diagnosticCode = DIAGNOSTIC_CODES[kind],
): PushActivationOutcome => ({ kind, ...(diagnosticCode && { diagnosticCode }) });

/** Why notifications could not be turned on: in words, and as the outcome that it means. */
export class PushActivationError extends Error {
  readonly outcome: PushActivationOutcome;

  constructor(message: string, kind: ActivationKind, diagnosticCode?: string, cause?: unknown) {
    super(message, { cause });
    this.name = 'PushActivationError';
    this.outcome = outcomeOf(kind, diagnosticCode);
  }
}

export const accountChanged = (): PushActivationError =>
  new PushActivationError('A conta mudou.', 'backend_registration_failed');

export const refusedByBackend = (cause: unknown): PushActivationError =>
  new PushActivationError(
    'Não foi possível registrar este aparelho no servidor. Tente novamente.',
    'backend_registration_failed',
    undefined,
    cause,
  );

export const mapActivationError = (failure: unknown): PushActivationOutcome =>
  failure instanceof PushActivationError ? failure.outcome : outcomeOf('error');

const TRY_AGAIN = 'Não foi possível ativar as notificações agora. Tente novamente.';

const TEXTS: Record<ActivationKind, { text: string | null; namesCode?: true }> = {
  already_active: { text: 'Notificações já estão ativadas neste dispositivo.' },
  activated: { text: 'Notificações ativadas com sucesso!' },
  ios_install_required: { text: null },
  permission_denied: {
    text: 'A permissão de notificação não foi concedida. Você pode tentar novamente.',
    namesCode: true,
  },
  permission_dismissed: {
    text: 'A permissão não foi concedida. Você pode tentar novamente.',
    namesCode: true,
  },
  unsupported: { text: 'Este navegador não oferece suporte às notificações do Pedravox neste modo.' },
  service_worker_unavailable: { text: 'Não foi possível preparar as notificações neste navegador.' },
  subscribe_failed: {
    text: 'Não foi possível criar a assinatura de notificações. Tente novamente; se continuar, limpe os dados deste site no navegador ou use outro navegador.',
  },
  backend_registration_failed: {
    text: 'Não foi possível registrar este aparelho no servidor. Tente novamente.',
    namesCode: true,
  },
  backend_status_false: {
    text: 'Não foi possível confirmar o registro no servidor. Tente novamente.',
    namesCode: true,
  },
  unavailable: { text: 'Notificações indisponíveis no momento. Tente novamente mais tarde.' },
  timeout: { text: TRY_AGAIN, namesCode: true },
  error: { text: TRY_AGAIN, namesCode: true },
};

/** Null where the install dialog for the iPhone speaks instead. */
export function userMessageForActivationOutcome({
  kind,
  diagnosticCode,
}: PushActivationOutcome): string | null {
  const { text, namesCode } = TEXTS[kind];
  return text && namesCode && diagnosticCode ? `${text} Código: ${diagnosticCode}` : text;
}

const TECHNICAL_FAILURES: readonly ActivationKind[] = [
  'subscribe_failed',
  'service_worker_unavailable',
  'unavailable',
  'unsupported',
  'error',
  'timeout',
];

/** Nothing that another answer of the player could change. */
export const isPushActivationTechnicalFailure = ({ kind }: PushActivationOutcome): boolean =>
  TECHNICAL_FAILURES.includes(kind);

import { asRecord, asText } from '../../utils/readFields';

export type ApkInstallPhase =
  | { kind: 'idle' | 'validating' | 'awaiting-user' | 'need-permission' | 'done' }
  | { kind: 'downloading'; percent: number }
  | { kind: 'failed'; text: string };

const PERMISSION = 'Permita a instalação de apps desta fonte para continuar.';
const NO_ROOM = 'Sem espaço suficiente no aparelho. Libere espaço e tente de novo.';
const NOT_LOADED = 'Não foi possível baixar. Tente de novo.';
const WRONG_FILE = 'O arquivo baixado não confere. Use a página de download.';

const FAILURES: Partial<Record<string, string>> = {
  ENOSPC: NO_ROOM,
  STORAGE: NO_ROOM,
  NETWORK: NOT_LOADED,
  UNSAFE_URL: NOT_LOADED,
  SIZE: NOT_LOADED,
  SHA256: WRONG_FILE,
  PACKAGE: WRONG_FILE,
  VERSION: WRONG_FILE,
  CERT: WRONG_FILE,
  ABORTED: 'A instalação foi cancelada.',
  BLOCKED: 'O Android bloqueou a instalação. Veja o Play Protect e tente de novo.',
  PERMISSION,
  CONFIRM: 'O Android não abriu a confirmação. Use a página de download.',
};

export const failureForCode = (code: string): ApkInstallPhase => ({
  kind: 'failed',
  text: FAILURES[code] ?? 'A instalação não foi concluída. Tente de novo.',
});

/** What was cancelled has not failed. */
export function phaseOfRejection(rejection: unknown): ApkInstallPhase {
  const code = (asText(asRecord(rejection).code) ?? '').replace(/^ERR_/, '');
  return code === 'CANCELLED' ? { kind: 'idle' } : failureForCode(code);
}

/** By what the system says of an installation; without a word it still waits for the player. */
export function phaseOfStatus(status: string): ApkInstallPhase {
  switch (status) {
    case 'success':
      return { kind: 'done' };
    case '':
    case 'awaiting-user':
      return { kind: 'awaiting-user' };
    case 'confirm-blocked':
      return failureForCode('CONFIRM');
    case 'aborted':
    case 'blocked':
    case 'storage':
      return failureForCode(status.toUpperCase());
    default:
      return failureForCode('INSTALL');
  }
}

export const downloadPercent = (bytes: number, total: number): number =>
  Math.min(100, Math.max(0, Math.floor((bytes / total) * 100))) || 0;

export function apkDirectStatusText(phase: ApkInstallPhase): string | null {
  switch (phase.kind) {
    case 'idle':
      return null;
    case 'downloading':
      return `Baixando atualização… ${phase.percent}%`;
    case 'validating':
      return 'Verificando o arquivo…';
    case 'awaiting-user':
      return 'Confirme a instalação na tela do Android.';
    case 'need-permission':
      return PERMISSION;
    case 'done':
      return 'Instalação concluída. O Android vai reabrir o app.';
    case 'failed':
      return phase.text;
  }
}

import { PushActivationError } from './activationOutcome';

export const registerPush = async (_userId: string): Promise<void> => {
  throw new PushActivationError('Não disponível neste dispositivo', 'unsupported');
};

export const isPushActive = async (_userId: string): Promise<boolean> => false;

export const detachPush = async (): Promise<void> => undefined;

export const resumePush = async (_userId: string): Promise<void> => undefined;

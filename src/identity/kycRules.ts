import type { UserRecord } from '../store/userRecord';

export const KYC_VERSO_OPTIONAL_HINT = 'Envie também o verso (opcional). Foto única da CNH aberta serve.';
export const KYC_RG_CPF_PHOTO_HINT =
  'Se seu RG não mostra o CPF, anexe também uma foto do seu CPF (cartão do CPF, CPF digital no app da Receita Federal ou tela do gov.br).';

interface BlockReason {
  /** Also for the record of how far players come. */
  code: 'MISSING_DOC_TYPE' | 'MISSING_FRONT' | 'MISSING_SELFIE';
  message: string;
}

interface WizardStep {
  step: number;
  docType: string | null;
  hasFront: boolean;
  hasSelfie: boolean;
}

export const shouldShowRgCpfPhotoSlot = (docType: string | null): boolean => docType === 'RG';

/** What the step still lacks. */
export function kycNextBlockReason({ step, docType, hasFront, hasSelfie }: WizardStep): BlockReason | null {
  if (step === 0 && !docType) return { code: 'MISSING_DOC_TYPE', message: 'Escolha o tipo de documento' };
  if (step === 1 && !hasFront) return { code: 'MISSING_FRONT', message: 'Falta a frente do documento' };
  if (step === 2 && !hasSelfie) return { code: 'MISSING_SELFIE', message: 'Falta a selfie' };
  return null;
}

export function kycStepHint(
  step: number,
  reason: BlockReason | null,
  photos: { hasFront?: boolean; hasBack?: boolean } = {},
): string | null {
  if (reason) return reason.message;
  return step === 1 && photos.hasFront && !photos.hasBack ? KYC_VERSO_OPTIONAL_HINT : null;
}

/** Whose identity is known but not the phone: money moves only when both are. */
export const shouldOfferPhoneOnMoneyScreens = (user: UserRecord | null | undefined): boolean =>
  user?.kyc_document_status === 'APPROVED' && user.phone_verified !== true;

export const shouldOfferIdentityCorrection = (docStatus: string | null, isCpfVerified: unknown): boolean =>
  docStatus === 'REJECTED' && isCpfVerified === false;

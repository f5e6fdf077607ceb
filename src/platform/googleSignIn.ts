import {
  GoogleSignin,
  isErrorWithCode,
  isSuccessResponse,
  statusCodes,
} from '@react-native-google-signin/google-signin';
import { GOOGLE_WEB_CLIENT_ID } from '../utils/buildSettings';

export class GoogleSignInCancelledError extends Error {}

type GoogleSignInErrorKind = 'cancelled' | 'inProgress' | 'noPlayServices' | 'other';

const KINDS: Partial<Record<string, GoogleSignInErrorKind>> = {
  [statusCodes.SIGN_IN_CANCELLED]: 'cancelled',
  [statusCodes.IN_PROGRESS]: 'inProgress',
  [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: 'noPlayServices',
};

/** A build without the product's Google project has nothing to offer. */
export const offersGoogleSignIn = GOOGLE_WEB_CLIENT_ID !== '';

/** The id token of the account that the player chose. */
export async function signInWithGoogle(): Promise<string> {
  GoogleSignin.configure({ webClientId: GOOGLE_WEB_CLIENT_ID });
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  // Without it the device gives the former account again and asks nobody.
  await GoogleSignin.signOut().catch(() => undefined);
  const response = await GoogleSignin.signIn();
  if (!isSuccessResponse(response)) throw new GoogleSignInCancelledError('Login cancelado');
  if (!response.data.idToken) throw new Error('Não foi possível obter o token do Google');
  return response.data.idToken;
}

/** What the device's sign-in reported; undefined for an error of another origin. */
export const googleSignInErrorKind = (error: unknown): GoogleSignInErrorKind | undefined =>
  isErrorWithCode(error) ? (KINDS[error.code] ?? 'other') : undefined;

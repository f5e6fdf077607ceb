export class GoogleSignInCancelledError extends Error {}

/** Browsers have no Google sign-in of their own. */
export const offersGoogleSignIn = false;

export const signInWithGoogle = async (): Promise<string> => {
  throw new GoogleSignInCancelledError('Login cancelado');
};

export const googleSignInErrorKind = (): undefined => undefined;

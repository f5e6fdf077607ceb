/** The phone has dialogs of its own for what `showAlert` says and asks. */
export const AlertHost = () => null;

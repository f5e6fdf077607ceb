/** A page is always the newest. */
export const UpdateHosts = () => null;

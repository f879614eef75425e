/** The parameters that a sign-in leaves in the fragment of the page URL. */
export function readFragmentParams(): URLSearchParams {
  return new URLSearchParams(location.hash.slice(1));
}

/** Whether the URL carries an impersonation token. */
export function hasImpersonationSignal(): boolean {
  return readFragmentParams().get("frenzied") === "1";
}

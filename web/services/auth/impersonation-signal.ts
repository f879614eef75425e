/** The parameters that a sign-in leaves in the fragment of the page address. */
export function readFragmentParams(): URLSearchParams {
  return new URLSearchParams(location.hash.slice(1));
}

/** The address hands the page a ready-made session of somebody else. */
export function hasImpersonationSignal(): boolean {
  return readFragmentParams().get("frenzied") === "1";
}

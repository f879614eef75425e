import { stripBasename } from "@/foundation/links/strip-basename";

const SIGNED_OUT_PATHS = ["/auth", "/keep-on-chatting-with-customers"];

/** Pages on the way in and out. They stand alone and load nothing that needs a sign-in. */
export function isSignedOutPath(path: string): boolean {
  const inner = stripBasename(path);
  return SIGNED_OUT_PATHS.some((base) => inner === base || inner.startsWith(`${base}/`));
}

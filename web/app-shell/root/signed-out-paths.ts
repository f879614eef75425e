import { stripBasename } from "@/foundation/links/strip-basename";

const SIGNED_OUT_PATHS = ["/auth", "/keep-on-chatting-with-customers", "/weekly-summary"];

/**
 * The pages around sign-in and sign-out, and the end of an e-mail's link. They render without the frame and load no
 * signed-in data.
 */
export function isSignedOutPath(path: string): boolean {
  const inner = stripBasename(path);
  return SIGNED_OUT_PATHS.some((base) => inner === base || inner.startsWith(`${base}/`));
}

export const LINK_ATTRIBUTES = { target: "_blank", rel: "nofollow noopener" } as const;

/** Every URL that comes with a message or a card must pass this test before it becomes a link. */
export function isUnsafeHref(href: string): boolean {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: browsers skip these characters when they read a scheme.
  return /^(javascript|data):/i.test(href.replace(/^[\u0000-\u0020]+|[\t\n\r]/g, ""));
}

const EMAIL = /^[^\s/]+@[^\s/]+\.\S+$/;
// "shop.example:8080" is a host with a port, "tel:123" a scheme.
const SCHEME = /^([a-z][a-z\d+-]*:|[a-z][a-z\d+.-]*:\/\/)/i;

/** Returns where a Markdown link leads, or null when it must be shown as text. */
export function resolveHref(href: string | undefined): string | null {
  const target = href?.trim();
  if (!target || isUnsafeHref(target)) return null;
  if (SCHEME.test(target)) return target;
  return EMAIL.test(target) ? `mailto:${target}` : `https://${target}`;
}

import { getOwnDomains, isOnDomains } from "./own-domains";

export type DecorationParams = Record<string, string | undefined>;
export type Decorated = HTMLAnchorElement | HTMLFormElement;

export const isForm = (element: Element): element is HTMLFormElement => element.tagName === "FORM";

/** The target's URL as written. Relative URLs need no attribution, since they stay on this site. */
function getUrl(target: Decorated): URL | null {
  const address = target.getAttribute(isForm(target) ? "action" : "href");
  return address && URL.canParse(address) ? new URL(address) : null;
}

export function setUrl(target: Decorated, url: URL): void {
  target.setAttribute(isForm(target) ? "action" : "href", url.href);
}

export function findLinksTo(domains: readonly string[]): Decorated[] {
  const all = document.querySelectorAll<Decorated>("a[href], form[action]");
  return [...all].filter((target) => isOnDomains(getUrl(target)?.hostname ?? "", domains));
}

/** Submitting a form replaces the query of its action URL, so the value also goes into a field. */
export function setFormField(form: HTMLFormElement, name: string, value: string): void {
  const existing = form.elements.namedItem(name);
  if (existing instanceof HTMLInputElement) {
    existing.value = value;
    return;
  }
  const field = document.createElement("input");
  Object.assign(field, { type: "hidden", name, value });
  form.append(field);
}

const isUtm = (name: string) => name.startsWith("utm_");

/** Adds the parameters to links and forms that lead to the domains. A link with a campaign of its own keeps it. */
export function decorateLinks(
  domains: readonly string[],
  params: DecorationParams,
  elements: readonly Decorated[] = findLinksTo(domains),
): void {
  const given = Object.entries(params).filter((entry): entry is [string, string] => Boolean(entry[1]));
  if (given.length === 0) return;
  const dropsSn = Boolean(params.awc) && params.sn !== "1";
  for (const target of elements) {
    const url = getUrl(target);
    if (!url) continue;
    const hasCampaign = [...url.searchParams.keys()].some(isUtm);
    const applied = given.filter(([name]) => !(hasCampaign && isUtm(name)));
    for (const [name, value] of applied) url.searchParams.set(name, value);
    if (dropsSn) url.searchParams.delete("sn");
    setUrl(target, url);
    if (!isForm(target)) continue;
    for (const [name, value] of applied) setFormField(target, name, value);
    if (dropsSn) for (const field of target.querySelectorAll('input[type="hidden"][name="sn"]')) field.remove();
  }
}

/** Sets one parameter on the links to our other sites, except where the link's `rel` asks not to. */
export function setOwnLinkParam(
  name: string,
  data: DecorationParams,
  { ignoreNoReferrer = false }: { ignoreNoReferrer?: boolean } = {},
): void {
  const value = data[name];
  if (!value) return;
  for (const target of findLinksTo(getOwnDomains())) {
    const rel = target.getAttribute("rel") ?? "";
    if (rel.includes("nofollow") || (rel.includes("noreferrer") && !ignoreNoReferrer)) continue;
    const url = getUrl(target);
    if (!url || url.host === location.host) continue;
    url.searchParams.set(name, value);
    setUrl(target, url);
    if (isForm(target)) setFormField(target, name, value);
  }
}

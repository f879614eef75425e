/*
 * Adds the linker parameter to addresses, links and forms that lead to another allowed host. The
 * value is built once per call and shared by all the entities given. Elements are changed in
 * place, while strings come back as new strings. Entities that don't qualify are dropped from the
 * result, which is undefined if none remain.
 */
import { type Decorated, isForm, setFormField, setUrl } from "./decorate-links";
import { buildLinkerValue, DEFAULT_LINKER_PARAM, type LinkerValueOptions } from "./linker-value";
import { isOnDomains } from "./own-domains";

export interface LinkerOptions extends LinkerValueOptions {
  allowedDomains: readonly string[];
  linkerQueryParameterName?: string;
  /** Puts the value behind "#", where servers don't see it. */
  useFragment?: boolean;
  disableNativeGtmDecorators?: boolean;
}

type Entity = string | Decorated;

declare global {
  interface Window {
    /** The tag manager's list of link decorators. */
    google_tag_data?: { gl?: { decorators?: unknown[] } };
  }
}

function decorateFormWithLinker(form: HTMLFormElement, name: string, value: string): HTMLFormElement | undefined {
  // Without an action the form submits to the current page, so there is no other site to pass the
  // value to.
  if (!form.getAttribute("action")) return undefined;
  if (form.method === "get") {
    setFormField(form, name, value);
  } else {
    // A POST keeps the query of its action, so the URL can carry the value and the form's fields
    // stay unchanged.
    const action = new URL(form.action);
    action.searchParams.set(name, value);
    setUrl(form, action);
  }
  return form;
}

function decorate({
  entity,
  allowedDomains,
  linkerQueryParameterName: name = DEFAULT_LINKER_PARAM,
  useFragment = false,
  disableNativeGtmDecorators = true,
  ...valueOptions
}: LinkerOptions & { entity: Entity | Iterable<Entity> }): Entity[] | undefined {
  // Both would add the parameter, and the second value would be read as part of the first.
  const native = window.google_tag_data?.gl;
  // Done before the value is built, so the native list is emptied even when there turns out to be
  // nothing to pass.
  if (disableNativeGtmDecorators && native) native.decorators = [];
  const value = buildLinkerValue(valueOptions);
  if (!value) return undefined;

  function decorateOne(item: Entity): Entity | undefined {
    const address = typeof item === "string" ? item : isForm(item) ? item.action : item.href;
    if (!URL.canParse(address)) return undefined;
    const url = new URL(address);
    // `host` includes the port, so the same name on another port counts as another site. The
    // domain check uses the name alone.
    if (url.host === location.host || !isOnDomains(url.hostname, allowedDomains)) return undefined;
    if (typeof item !== "string" && isForm(item)) return decorateFormWithLinker(item, name, value);
    if (useFragment) {
      const fragment = new URLSearchParams(url.hash.slice(1));
      fragment.set(name, value);
      url.hash = fragment.toString();
    } else {
      url.searchParams.set(name, value);
    }
    if (typeof item === "string") return url.href;
    setUrl(item, url);
    return item;
  }

  // Strings and forms are themselves iterable, over characters and controls, so a single entity
  // must be wrapped and not spread.
  const items = typeof entity === "string" || entity instanceof Element ? [entity] : [...entity];
  const decorated = items.map(decorateOne).filter((item) => item !== undefined);
  return decorated.length > 0 ? decorated : undefined;
}

export const crossDomainLinker = { decorate };

/*
 * Renders the links of messages from an address and the widget's state. `MessageLink` chooses
 * where the link opens and passes that on to `TextLink`, which adds campaign parameters where they
 * apply and shows bare content when the address is unsafe.
 */
import type { ComponentProps } from "react";
import { kitElement, TEXT_WRAP } from "../elements/kit-element";
import { isFeatureEnabled, isZideVazWidgetAllowed } from "../store/conditions";
import { useWidgetSelector } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { addChatUtmParams } from "./chat-utm-params";
import { isUnsafeHref, LINK_ATTRIBUTES } from "./link-rules";
import type { LinkComponent } from "./render-markup";

const Anchor = kitElement("a", { displayName: "Link" })(TEXT_WRAP, ({ theme }) => ({
  color: "inherit",
  textDecoration: "underline",
  textUnderlineOffset: 2,
  borderRadius: 2,
  "&:hover": { textDecorationThickness: 2 },
  "&:focus-visible": { outline: `2px solid ${theme.colors.focusRing}` },
}));

function decorateHref(store: WidgetStore, href: string): string {
  const { defaultWidget, page } = store.getApplicationState();
  const isTracked = defaultWidget === "quintaro" && isFeatureEnabled(store, "utmParams");
  return isTracked ? addChatUtmParams(href, page.url, isZideVazWidgetAllowed(store)) : href;
}

/** A link to the site that hosts the widget opens in place, where the chat goes on. */
function getLinkTarget(store: WidgetStore, href: string): "_parent" | "_blank" {
  const { page, embedded, isPreview } = store.getApplicationState();
  const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : undefined);
  const isSameSite = href.startsWith("http") && originOf(href) !== undefined && originOf(href) === originOf(page.url);
  return embedded && !isPreview && isSameSite ? "_parent" : "_blank";
}

export function TextLink({ href, children, ...props }: ComponentProps<LinkComponent>) {
  const decorated = useWidgetSelector((store) => decorateHref(store, href));
  // Stands after the selector, since hooks must run in the same order on every render.
  if (isUnsafeHref(href)) return children;
  // The order matters: a `target` in `props` replaces the "_blank" of `LINK_ATTRIBUTES`, and the
  // decorated address comes last.
  return (
    <Anchor {...LINK_ATTRIBUTES} {...props} href={decorated}>
      {children}
    </Anchor>
  );
}

export function MessageLink(props: ComponentProps<LinkComponent>) {
  const target = useWidgetSelector((store) => getLinkTarget(store, props.href));
  return <TextLink {...props} target={target} />;
}

/*
 * Pins the pure functions behind website addresses, widget links and the choice of the next
 * installation step. Most cases are tables in which a row holds the input and the exact result, so
 * a new rule is added as a row. No screen is rendered and no request is made by the tests
 * themselves.
 */
import { expect, test } from "vitest";
import { ensureWebsiteHasHttps, toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import {
  isShopifyWebsite,
  type Website,
  type WebsiteStatus,
  type WidgetInstallation,
} from "@/services/websites/websites.types";
import { buildWidgetPreviewLink } from "./configurator-links";
import { getRecommendedMethod } from "./installation-methods";
import { getConnectStep } from "./list/connect-target";
import { shopifyThemeEditorUrl } from "./platforms/use-shopify-installation";

test.each([
  [" HTTPS://WWW.Shop.example// ", "https://Shop.example", "shop.example"],
  ["http://shop.example/pots/", "https://shop.example/pots", "shop.example"],
  ["Bücher.example:8080?a=1", "https://Bücher.example:8080?a=1", "xn--bcher-kva.example"],
  ["   ", "", ""],
])("the address %j becomes %j on the host %j", (address, url, hostname) => {
  expect([ensureWebsiteHasHttps(address), toWebsiteHostname(address)]).toEqual([url, hostname]);
});

// A website already known is previewed on its own page, with its query kept; an unknown one goes
// through the preview page, which needs the license. Blank input has no link even when the same
// blank is among the known ones.
test.each([
  ["  ", ["  "], 7, undefined],
  [
    "shop.example?a=1",
    ["https://shop.example?a=1"],
    7,
    /^https:\/\/shop\.example\/\?a=1&cw_configurator=true&origin=ruxa$/,
  ],
  ["Https://shop.example", ["https://shop.example"], 7, /^https:\/\/shop\.example\/\?cw_configurator/],
  ["shop.example", [], 7, /widget-preview\/\?license=7&url=https%3A%2F%2Fshop\.example&origin=ruxa$/],
  ["shop.example", [], undefined, undefined],
])("previews the widget for %j among %j", (entered, known, license, link) => {
  // An undefined expectation passes through the && and is compared as it is; a pattern becomes a
  // string matcher.
  expect(buildWidgetPreviewLink(entered, known, license)).toEqual(link && expect.stringMatching(link));
});

// The name is compared after trimming. A missing name still activates an application, though a
// different one, while an unknown name just opens the editor.
test.each([
  [" Quintaro ", "&activateAppId=extension-shopify/chat_widget"],
  [undefined, "&activateAppId=extension-shopify-ruxo/chat_widget"],
  ["another", ""],
])("opens the theme editor for the application %j", (name, activation) => {
  const editor = "https://shop.example/admin/themes/current/editor?context=apps";
  expect(shopifyThemeEditorUrl("shop.example", name)).toBe(editor + activation);
});

test("Shopify is recommended before the tag manager, and counts also when it was not detected", () => {
  expect(getRecommendedMethod([{ name: "gtm" }, { name: "shopify" }])).toBe("shopify");
  expect(isShopifyWebsite({ widget_installation: { platform: "shopify" } })).toBe(true);
  expect(isShopifyWebsite({})).toBe(false);
});

// For GTM, a public_id leads to publishing the tag, and an eam_uuid alone to the container choice.
// With neither, the method is chosen again. The fifth row has both, yet its disconnected status
// sends it back to the start.
test.each<[WidgetInstallation | null, WebsiteStatus, string]>([
  [null, "not_connected", "SELECT_INSTALL_METHOD"],
  [{ platform: "gtm", data: { public_id: "GTM-1" } }, "not_connected", "INSTALL_GTM_PUBLISH_TAG"],
  [{ platform: "gtm", eam_uuid: "a" }, "not_connected", "INSTALL_GTM"],
  [{ platform: "gtm" }, "not_connected", "SELECT_INSTALL_METHOD"],
  [{ platform: "gtm", eam_uuid: "a", data: { public_id: "GTM-1" } }, "disconnected", "SELECT_INSTALL_METHOD"],
  [{ platform: "shopify", eam_uuid: "a" }, "not_connected", "INSTALL_SHOPIFY"],
])("an installation %j that is %s goes on at %s", (widget_installation, status, step) => {
  expect(getConnectStep({ widget_installation } as Website, status)).toBe(step);
});

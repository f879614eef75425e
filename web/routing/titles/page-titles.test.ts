/*
 * Checks how route parameters are filled into a page's title and description.
 */
import { expect, test } from "vitest";
import { fillPageTitle } from "./page-titles";

test("a route's title takes its parameters", () => {
  const fill = (title: string, params: Record<string, string | undefined>) =>
    fillPageTitle({ title, description: "[:view] tickets" }, params);
  // In a plain replacement string `$&` would insert the matched placeholder; here the name must
  // survive literally.
  expect(fill("[:view] | Tickets", { view: "my $& view" })).toEqual({
    title: "My $& view | Tickets",
    description: "my $& view tickets",
  });
  expect(fill("[:channel] | [:view]", { channel: "sms", view: undefined }).title).toBe("SMS | [:view]");
});

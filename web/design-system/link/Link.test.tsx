/*
 * Renders a link under three context values and reads the `href` of the resulting anchor: null and
 * an object without a function leave "/team" alone, while a decorating function gives
 * "/team?from=app".
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Link } from "./Link";
import { LinkDecorationContext } from "./link-decoration";

test.each([
  ["without a provider", null, "/team"],
  ["with a provider that decorates nothing", {}, "/team"],
  ["with a provider that decorates", { decorateHref: (href: string) => `${href}?from=app` }, "/team?from=app"],
])("%s a link leads to %s", async (_, decoration, expected) => {
  const screen = await render(
    <LinkDecorationContext value={decoration}>
      <Link href="/team">Team</Link>
    </LinkDecorationContext>,
  );
  await expect.element(screen.getByRole("link")).toHaveAttribute("href", expected);
});

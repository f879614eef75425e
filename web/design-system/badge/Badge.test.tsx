/*
 * Checks the badge's text around its limit.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Badge } from "./Badge";

// 99 is the last count shown in full, and an alert ignores its count.
test.each([
  [{}, "0"],
  [{ count: 99 }, "99"],
  [{ count: 100 }, "99+"],
  [{ count: 10, max: 9 }, "9+"],
  [{ count: 5, variant: "alert" }, "!"],
] as const)("with %o it shows %s", async (props, text) => {
  const { container } = await render(<Badge {...props} />);
  expect(container).toHaveTextContent(text);
});

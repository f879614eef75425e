/*
 * Renders the preview in a real browser and checks three promises: nothing from a page loads or
 * runs, links lead only where they may, and a long document appears in full. The assertions read
 * the finished DOM, so they cover the renderers, the link check and the cutting together.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { MarkdownPreview } from "./MarkdownPreview";

const PAGE = "https://shop.example/help/returns";

test("a crawled page can neither load nor run anything", async () => {
  const markdown = [
    "# Returns",
    "![a box](https://tracker.example/pixel.png)",
    '<script>globalThis.hacked = true</script><img src=x onerror="globalThis.hacked = true">',
    "---",
    "```",
    "npm start",
    "```",
  ].join("\n\n");
  const { container } = await render(<MarkdownPreview baseUrl={PAGE}>{markdown}</MarkdownPreview>);
  expect(container.querySelectorAll("img, script, iframe, hr, pre")).toHaveLength(0);
  expect(container.textContent).toContain("[a box] https://tracker.example/pixel.png");
  expect(container.textContent).toContain("---");
  expect(globalThis).not.toHaveProperty("hacked");
});

// Without a base URL "/fees" can't be resolved, so only its text is left. Absolute addresses come
// out normalized, hence the slash behind shop.example.
test.each([
  ["/fees?a=1", PAGE, "https://shop.example/fees?a=1"],
  ["exchange", PAGE, "https://shop.example/help/exchange"],
  ["//other.example", PAGE, "https://other.example/"],
  ["/fees", undefined, null],
  ["https://shop.example", undefined, "https://shop.example/"],
  ["javascript:alert(1)", PAGE, null],
  ["file:///etc/passwd", PAGE, null],
  ["data:text/html,x", PAGE, null],
])("a link to %s on %s leads to %s", async (address, baseUrl, expected) => {
  const screen = await render(<MarkdownPreview baseUrl={baseUrl}>{`[Read](${address})`}</MarkdownPreview>);
  await expect.element(screen.getByText("Read")).toBeVisible();
  const link = screen.container.querySelector("a");
  // A missing link gives undefined, which becomes null to match the table.
  expect(link?.getAttribute("href") ?? null).toBe(expected);
  if (link) expect([link.target, link.rel, link.title]).toEqual(["_blank", "noopener noreferrer", expected]);
});

test("a long document is formatted to its end, but for what would block the page", async () => {
  const links = "- [Plant](https://shop.example/plant)\n".repeat(3000);
  // About 1000 rows by 1000 pipes make a million cells against a limit of 5000. No empty line lies
  // inside, so the table can't be cut smaller.
  const emptyTable = `${"|a".repeat(1000)}\n${"|-".repeat(1000)}\n${"|\n".repeat(1000)}`;
  const { container } = await render(
    <MarkdownPreview>{`${links}\n${emptyTable}\n\n# The *end* of [all]\n\n[all]: https://shop.example`}</MarkdownPreview>,
  );
  // Parts appear in order, one per update. Once the last heading is there, everything above it is
  // too, and the counts below are final.
  await expect.poll(() => container.querySelectorAll("h1 :is(em, a)")).toHaveLength(2);
  expect(container.querySelectorAll("li a")).toHaveLength(3000);
  expect(container.querySelectorAll("table")).toHaveLength(0);
});

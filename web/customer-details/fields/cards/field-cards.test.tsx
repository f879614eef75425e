/*
 * Renders the cards' building blocks in a browser page and checks what a user would find there: a
 * hint that appears and closes for good, a failing field that is left out, and account values
 * shown as links or badges.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { AccountPropertySectionCard } from "../account/AccountPropertySectionCard";
import { FieldBoundary } from "./FieldBoundary";
import { GuidanceTooltip } from "./GuidanceTooltip";

test("a hint shows once its anchor has settled, and is recorded once", async () => {
  const [onShown, onConfirm] = [vi.fn(), vi.fn()];
  // The narrow box sits at the right edge, which leaves room on its left, where the tooltip is
  // placed.
  await renderInApp(
    <div style={{ width: 60, margin: "120px 0 0 auto" }}>
      <GuidanceTooltip isEligible title="Key details" text="Note them here." {...{ onShown, onConfirm }}>
        Company
      </GuidanceTooltip>
    </div>,
  );
  // The hint needs at least its settle delay of 600 ms to appear, so the click has to wait for the
  // button.
  await page.getByRole("button", { name: "Got it" }).click();
  // `isEligible` is still true here, so it is the tooltip's own closed phase that keeps it away.
  await expect.element(page.getByText("Key details")).not.toBeInTheDocument();
  expect(onShown).toHaveBeenCalledOnce();
  expect(onConfirm).toHaveBeenCalledOnce();
});

function Company({ owner }: { owner: string }) {
  if (owner === "Ada") throw new Error("Invalid value");
  return <p>{owner}'s company</p>;
}

test("a field that fails to render is left out for that customer only", async () => {
  // React logs errors that a boundary catches, and this one is expected.
  vi.spyOn(console, "error").mockImplementation(() => undefined);
  const companyOf = (name: string) => (
    <FieldBoundary sectionId="customFields" customer={{ id: name, type: "customer", name }}>
      <Company owner={name} />
    </FieldBoundary>
  );
  const screen = await renderInApp(companyOf("Ada"));
  await expect.element(page.getByText("company")).not.toBeInTheDocument();
  // The boundary has no key, so it has to drop its error by itself when the customer changes.
  await screen.rerender(companyOf("Ben"));
  await expect.element(page.getByText("Ben's company")).toBeVisible();
});

test("an account card links only web addresses, and shows each product once", async () => {
  const field = (label: string, value: string) => ({
    name: label,
    definitionId: label,
    label,
    value,
    type: "link" as const,
  });
  const fields = [
    field("CRM", "https://crm.example/1"),
    field("Ghost", "javascript:alert(1)"),
    { ...field("Products", "Fernholt, MIRROWE ,fernholt"), renderer: "products" as const },
  ];
  await renderInApp(<AccountPropertySectionCard section={{ id: "account", label: "Account", fields }} />);
  // The locator must match a single link, so a link made from the `javascript:` value would fail
  // this as well.
  await expect.element(page.getByRole("link")).toHaveAttribute("href", "https://crm.example/1");
  const badges = page.getByRole("group", { name: "Products" }).getByRole("img").elements();
  // Three entries make two badges, as "Fernholt" and "fernholt" differ only in case. Mirrowe comes
  // first although it is second in the value.
  expect(badges.map((badge) => badge.ariaLabel)).toEqual(["Mirrowe", "Fernholt"]);
});

/*
 * Mounts the column with no customer, puts the focus on the Details tab and lets a key press
 * select a customer from the sandbox. The tab can still hold the focus at the end only if the same
 * element survives the change from no customer to the first one.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { noop } from "@/foundation/async/noop";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { CustomerDetailsColumn } from "./CustomerDetailsColumn";

const panelId = detailsPanelIds.customerList;

/** The customer is selected while the keyboard is in the panel already. */
function Column({ customerId }: { customerId: string }) {
  const [isSelected, setIsSelected] = useState(false);
  return (
    <div onKeyUp={() => setIsSelected(true)} role="none">
      <DetailsColumnProvider
        panelId={panelId}
        isExpanded
        setIsExpanded={noop}
        selectedTab={panelId}
        setSelectedTab={noop}
      >
        <CustomerDetailsColumn customerId={isSelected ? customerId : undefined} onClose={noop}>
          The customer's details
        </CustomerDetailsColumn>
      </DetailsColumnProvider>
    </div>
  );
}

test("the keyboard stays in the panel when its first customer arrives", async () => {
  await openWorkspace();
  const { customer_id } = await sandbox.startChat({ text: "Hello" });
  await renderScreen(<Column customerId={customer_id} />);
  const tab = page.getByRole("button", { name: "Details", exact: true });
  await expect.element(tab).toBeVisible();
  tab.element().focus();
  // Shift neither moves the focus nor activates the tab, but its key-up bubbles to the wrapper,
  // which then selects the customer.
  await userEvent.keyboard("{Shift}");
  await expect.element(page.getByText("The customer's details")).toBeVisible();
  // A remounted panel would show a tab that looks the same, but the focus would have been lost
  // with the old element.
  await expect.element(tab).toHaveFocus();
});

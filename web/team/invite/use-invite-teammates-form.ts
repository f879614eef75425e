/*
 * Holds the state of the invitation form: the addresses typed, a row for each available product,
 * and a hint on who will be skipped. Every change of the watched fields recomputes the skip list
 * from the selected rows and a snapshot of the accounts, and the hint follows from that list.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { z } from "zod";
import { emailList } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { AccountRole } from "@/services/accounts/account-roles";
import { useAccounts } from "@/services/accounts/accounts.list";
import { Product, productDisplayName } from "@/services/accounts/products/products";
import type { AvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { getSkipList } from "./invitations";

const schema = z.object({
  emails: emailList(),
  productsAndRoles: z.array(z.object({ product: z.enum(Product), role: z.enum(AccountRole), isSelected: z.boolean() })),
});

export type InviteValues = z.infer<typeof schema>;

export const getProductName = (product: Product): string =>
  product === Product.ZideVaz ? "Ruxo App" : productDisplayName(product);

function describeSkips({ skipInvitations, shouldSkipAllInvitations }: ReturnType<typeof getSkipList>): string {
  if (shouldSkipAllInvitations)
    return "All of these teammates are already invited or active for the selected products.";
  // Goes through `Product` and not through the skip list's keys, so the names keep a fixed order
  // whichever rows were selected first.
  const products = Object.values(Product).filter((product) => skipInvitations[product]);
  return products.length > 0
    ? `Some addresses are already registered in ${products.map(getProductName).join(", ")} and will be skipped.`
    : "Use commas to separate multiple emails.";
}

export function useInviteTeammatesForm(available: AvailableProductsAndRoles) {
  // `Object.entries` widens the keys to string, hence the cast. Every available product starts out
  // selected.
  const productsAndRoles = Object.entries(available).map(([product, { role }]) => ({
    product: product as Product,
    role,
    isSelected: true,
  }));
  const form = useSchemaForm({ schema, saved: { emails: "", productsAndRoles } });
  const [emails, rows] = useWatch({ control: form.control, name: ["emails", "productsAndRoles"] });
  const selected = rows.filter(({ isSelected }) => isSelected);

  // The invited join the accounts while the form is being sent, and must not turn into "already invited".
  const currentAccounts = useAccounts();
  const [accounts, setAccounts] = useState(currentAccounts);
  // Setting state while rendering makes React render again at once, and the comparison ends the
  // cycle as soon as both are the same. It therefore needs `useAccounts` to return the same
  // reference until the accounts change. During saving the snapshot stands still, and it catches
  // up afterwards.
  if (!form.isSaving && accounts !== currentAccounts) setAccounts(currentAccounts);

  const products = selected.map(({ product }) => product);
  const skipList = getSkipList(emails, products, accounts);
  return { form, rows, selected, ...skipList, hint: describeSkips(skipList) };
}

import type { Customer } from "../customer.types";

/** Tells customers apart: by their e-mail address, or else by their id. */
export const getCustomerIdentity = ({ id, email }: Partial<Pick<Customer, "id" | "email">>): string | undefined =>
  email || id;

import type { Customer } from "../customer.types";

export const getCustomerIdentity = ({ id, email }: Pick<Customer, "id" | "email">): string => email || id;

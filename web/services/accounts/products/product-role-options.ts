import { AccountRole } from "../account-roles";
import { Product } from "./products";

const { Owner, ViceOwner, Admin, Agent, Member, Editor, Viewer, Inviter } = AccountRole;

export interface RoleOption {
  /** The role that choosing the option gives. */
  value: AccountRole;
  /** A higher role that is shown as this option, but can't be chosen. */
  alsoFor?: AccountRole;
  name: string;
  /** Under the role's radio button. */
  description: string;
  /** On the viewer's own profile. */
  meDescription: string;
  /** On a profile whose role the viewer can't change. */
  agentDescription: string;
  inviteModalDescription: string;
}

const option = (value: AccountRole, name: string, ability: string, alsoFor?: AccountRole): RoleOption => ({
  value,
  alsoFor,
  name,
  description: `Can ${ability}.`,
  meDescription: `You can ${ability}.`,
  agentDescription: `This person can ${ability}.`,
  inviteModalDescription: `Can ${ability}`,
});

/** The roles of each product, from the highest to the lowest. */
export const ProductRoleOptions: Partial<Record<Product, RoleOption[]>> = {
  [Product.ZideVaz]: [
    option(Admin, "Admin", "manage teammates, channels and all settings", Owner),
    option(Member, "Member", "answer chats and tickets"),
  ],
  [Product.Quintaro]: [
    option(ViceOwner, "Vice owner", "manage everything in chats, including admins", Owner),
    option(Admin, "Admin", "manage chat settings, teams and reports"),
    option(Agent, "Agent", "chat with customers"),
  ],
  [Product.Mirrowe]: [
    option(Admin, "Admin", "manage bots and teammates", Owner),
    option(Editor, "Editor", "edit bots"),
  ],
  [Product.Fernholt]: [
    option(Admin, "Admin", "manage ticket settings, teams and rules", Owner),
    option(Agent, "Agent", "answer and assign tickets"),
    option(Viewer, "Viewer", "read tickets, but not answer them"),
  ],
};

/** The roles that may bring teammates into each product. @public */
export const ProductRoleSets: Record<Product, AccountRole[]> = {
  [Product.Quintaro]: [ViceOwner, Admin, Agent, Inviter],
  [Product.Mirrowe]: [Admin],
  [Product.Fernholt]: [Admin, Inviter],
  [Product.ZideVaz]: [Owner, Admin],
  [Product.Accounts]: [],
  [Product.Ostravellium]: [],
  [Product.Pallastrix]: [],
  [Product.PartnerProgram]: [],
  [Product.Platform]: [],
};

export const getRoleOptions = (product: Product): RoleOption[] => ProductRoleOptions[product] ?? [];

export const findRoleOption = (product: Product, role: AccountRole | undefined): RoleOption | undefined =>
  role && getRoleOptions(product).find(({ value, alsoFor }) => role === value || role === alsoFor);

/** A lower number is a higher rank. Undefined for a role that the product doesn't rank. */
export function getRoleRank(product: Product, role: AccountRole | undefined): number | undefined {
  const ranked = getRoleOptions(product).flatMap(({ value, alsoFor }) => (alsoFor ? [alsoFor, value] : [value]));
  const rank = role ? ranked.indexOf(role) : -1;
  return rank < 0 ? undefined : rank;
}

/** A role as a picker's option. */
export interface SelectableRole {
  key: AccountRole;
  name: string;
  secondaryText: string;
}

/** The roles that the holder of a role may give: their own and the lower ones, or only the lowest if it has no rank. */
export function getSelectableRoles(product: Product, ownRole: AccountRole | undefined): SelectableRole[] {
  const options = getRoleOptions(product);
  const own = findRoleOption(product, ownRole);
  return options
    .slice(own ? options.indexOf(own) : -1)
    .map(({ value, name, inviteModalDescription }) => ({ key: value, name, secondaryText: inviteModalDescription }));
}

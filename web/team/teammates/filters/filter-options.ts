/*
 * Holds the static catalogue of teammate filters, with labels, icons and options, and trims it to
 * the products an organization owns. The table is built once when the module loads;
 * getFilterDefinitions then returns fresh copies whose option lists are cut down, leaving the
 * table itself untouched. The filters bar reads the result for its add menu, its tags and their
 * dropdowns.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Apps } from "@/icons/lib/Apps";
import { Chats } from "@/icons/lib/Chats";
import { Key } from "@/icons/lib/Key";
import { ShieldLock } from "@/icons/lib/ShieldLock";
import { AccountRole } from "@/services/accounts/account-roles";
import { productIcon } from "@/services/accounts/products/product";
import { Product } from "@/services/accounts/products/products";
import { ROUTING_STATUS_DISPLAY } from "@/services/agent-chat/routing-status/routing-status-display";
import { AccountStatusFilterValue, TeammateFilterType, TwoFaFilterValue } from "./teammate-filters";

interface FilterOption {
  /**
   * This is the text that lands in the URL and that the matching code compares, so changing a
   * value breaks links that already carry it. The label can change freely.
   */
  value: string;
  label: string;
  icon?: IconComponent | null;
  /** The option is offered when the organization has one of these; always when absent. */
  products?: Product[];
}

export interface FilterDefinition {
  /**
   * Also names the search parameter that stores the chosen values.
   */
  key: TeammateFilterType;
  label: string;
  icon: IconComponent;
  options: FilterOption[];
}

const { Quintaro, Mirrowe, Fernholt, ZideVaz } = Product;
/**
 * These get an option of their own in the product filter; ZideVaz doesn't, and appears just in the
 * conditions of other options.
 */
const SEPARATE_PRODUCTS = [Quintaro, Mirrowe, Fernholt];
const ALL_PRODUCTS = [ZideVaz, ...SEPARATE_PRODUCTS];

/**
 * The order here is the order of the menu entries and tags. Filters are never dropped by product,
 * just their options: an organization with Mirrowe alone keeps Admin, Editor and No role under
 * "Role", and Pending invitation under "Account status". With no products at all, the product,
 * role and account status filters end up without options, while the other two keep theirs, because
 * those options name no products.
 */
const FILTERS: FilterDefinition[] = [
  {
    key: TeammateFilterType.Products,
    label: "Product",
    icon: Apps,
    options: SEPARATE_PRODUCTS.map((value) => ({ value, label: value, icon: productIcon(value), products: [value] })),
  },
  {
    key: TeammateFilterType.Roles,
    label: "Role",
    icon: Key,
    options: [
      { value: AccountRole.Admin, label: "Admin", products: ALL_PRODUCTS },
      { value: AccountRole.Agent, label: "Agent", products: [Quintaro, Fernholt] },
      { value: AccountRole.Viewer, label: "Viewer", products: [Fernholt] },
      { value: AccountRole.Member, label: "Member", products: [ZideVaz] },
      { value: AccountRole.Editor, label: "Editor", products: [Mirrowe] },
      { value: AccountRole.NoRole, label: "No role", products: SEPARATE_PRODUCTS },
    ],
  },
  {
    key: TeammateFilterType.TwoFa,
    label: "2FA status",
    icon: ShieldLock,
    options: [
      { value: TwoFaFilterValue.Active, label: "Active" },
      { value: TwoFaFilterValue.Inactive, label: "Inactive" },
    ],
  },
  {
    key: TeammateFilterType.AccountStatus,
    label: "Account status",
    icon: AccountCircle,
    options: [
      { value: AccountStatusFilterValue.Suspended, label: "Suspended in Quintaro", products: [Quintaro] },
      { value: AccountStatusFilterValue.PendingInvitation, label: "Pending invitation", products: ALL_PRODUCTS },
    ],
  },
  {
    key: TeammateFilterType.ChattingStatus,
    label: "Chatting status",
    icon: Chats,
    options: Object.entries(ROUTING_STATUS_DISPLAY).map(([value, { label }]) => ({ value, label })),
  },
];

/** Every filter, with the options that make sense for the organization's products. */
export const getFilterDefinitions = (owned: readonly Product[]): FilterDefinition[] =>
  FILTERS.map((filter) => ({
    ...filter,
    options: filter.options.filter(({ products }) => products?.some((product) => owned.includes(product)) ?? true),
  }));

import { kebabCase } from "es-toolkit";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import type { Workspace } from "../../core/workspace";
import { SHOP } from "../customers/sample/customers";

export type ShopOwner = Pick<Workspace, "organization" | "liveWidgets">;

/** The shop is the website that the organization has named, or another one if only that has the widget. */
export function getShopOrigin({ organization, liveWidgets }: ShopOwner): string {
  const named = toWebsiteHostname(organization.company?.website ?? "") || new URL(SHOP).hostname;
  const [other = named] = liveWidgets;
  return `https://${liveWidgets.has(named) ? named : other}`;
}

export const getProductPath = (title: string) => `/products/${kebabCase(title)}`;

/** Where the sandbox shows a page of the shop's website to one visitor. */
export const toShopUrl = (visitorId: string, page: string) =>
  `/customer?${new URLSearchParams({ as: visitorId, page })}`;

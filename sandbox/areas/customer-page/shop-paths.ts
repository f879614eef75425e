import { kebabCase } from "es-toolkit";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import type { Workspace } from "../../core/workspace";
import { SHOP } from "../customers/sample/customers";

/** The shop is the website that the organization has named. */
export function getShopOrigin({ organization }: Workspace): string {
  const host = toWebsiteHostname(organization.company?.website ?? "");
  return host ? `https://${host}` : SHOP;
}

export const getProductPath = (title: string) => `/products/${kebabCase(title)}`;

/** Where the sandbox shows a page of the shop's website to one visitor. */
export const toShopUrl = (visitorId: string, page: string) =>
  `/customer?${new URLSearchParams({ as: visitorId, page })}`;

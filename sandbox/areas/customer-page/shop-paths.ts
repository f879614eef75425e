import { kebabCase } from "es-toolkit";

export const getProductPath = (title: string) => `/products/${kebabCase(title)}`;

/** Where the sandbox shows a page of the shop's website to one visitor. */
export const toShopUrl = (visitorId: string, page: string) =>
  `/customer?${new URLSearchParams({ as: visitorId, page })}`;

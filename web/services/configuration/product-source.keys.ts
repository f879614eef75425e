import { CONFIGURATION_API } from "./configuration-api.constants";

export const productSourceKeys = {
  get: [CONFIGURATION_API, "product-source"],
};

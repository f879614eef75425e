import { singleton } from "@/foundation/config/singleton";
import { CONFIGURATION_PREFIX_3_6 } from "./configuration-api.constants";
import { createConfigurationClient } from "./create-configuration-client";

export interface ProductSourceRecord {
  /** A known platform or any other. */
  source_id: string;
  source_url: string;
}

export const productSourceClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return { get: () => client.post<ProductSourceRecord>("get_product_source", { json: {} }) };
});

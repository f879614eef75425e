/*
 * Fetches the list of product updates, checks it against a schema and caches it for an hour. A
 * list of the wrong shape becomes an error result like that of a failed request, so the client's
 * callers handle both alike and the query unwraps either.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { z } from "zod";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import { type ApiResult, unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";

/**
 * The types below are derived from this schema, so a change here alters both the check and the
 * types. Fields that it doesn't name are dropped from the result, not rejected.
 */
const feedSchema = z.object({
  updates: z.array(
    z.object({
      id: z.string(),
      title: z.string(),
      url: z.string(),
      publishedAt: z.iso.datetime({ offset: true }),
    }),
  ),
  allUpdatesUrl: z.string(),
});

export type ProductUpdatesFeed = z.output<typeof feedSchema>;
export type ProductUpdate = ProductUpdatesFeed["updates"][number];

class ProductUpdatesApiError extends ApiError {
  override name = "ProductUpdatesApiError";
}

export const productUpdatesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/v1/",
    ErrorClass: ProductUpdatesApiError,
  });
  return {
    async get(): Promise<ApiResult<ProductUpdatesFeed>> {
      // Typed as unknown so that nothing uses the body before it has been parsed.
      const answer = await client.get<unknown>("product-updates", { dontRetry: true });
      // A failed request has no body to check, so its error is passed on unchanged.
      if (answer.error) return answer;
      const { data, success } = feedSchema.safeParse(answer.result);
      if (success) return { ...answer, result: data };
      const error = new ProductUpdatesApiError("Product updates response does not match the contract");
      // Keeps the rest of the answer but clears the result, so that unchecked data never
      // accompanies the error.
      return { ...answer, result: null, error };
    },
  };
});

const productUpdatesQuery = queryOptions({
  queryKey: ["product-updates"],
  queryFn: () => unwrap(productUpdatesClient().get()),
  staleTime: MS_PER_HOUR,
});

export const useProductUpdates = () => useQuery(productUpdatesQuery);

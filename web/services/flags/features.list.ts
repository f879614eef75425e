import { queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { authService } from "../auth/auth.instance";
import { FeatureControlApiError } from "./feature-control-api.error";

/** Names of the product's switches, as the service has them. */
export const FeatureFlag = {
  QualificationSettings: "qualification_settings",
  CustomerAdditionalFields: "customer_additional_fields",
  OpportunitiesShortenedPath: "opportunities_shortened_path",
  RealTimeOpportunities: "real-time-opportunities",
  /** Customers' pictures stay hidden until an agent wants to see them. */
  DisturbingContentDetection: "ruxo_app_disturbing_content_detection",
} as const;
export type FeatureFlag = (typeof FeatureFlag)[keyof typeof FeatureFlag];

const featuresClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.ruxo,
    prefix: "feature-control/v1/features/zidevaz",
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: FeatureControlApiError,
  });
  return { list: () => client.get<{ feature_flags: { name: string; value: unknown }[] }>("") };
});

const LIST_KEY = ["feature-control-api", "features"];
const getKey = (name: FeatureFlag) => [...LIST_KEY, name];

const listOptions = queryOptions({
  queryKey: LIST_KEY,
  queryFn: async () => {
    const { feature_flags } = await unwrap(featuresClient().list());
    return feature_flags.map(({ name, value }) => {
      queryClient().setQueryData([...LIST_KEY, name], Boolean(value));
      return name;
    });
  },
});

export const featuresQuery = {
  useQuery: () => useQuery(listOptions),
  ensure: () => queryClient().fetchQuery(listOptions),
  prefetch: () => queryClient().prefetchQuery(listOptions),
};

const read = (name: FeatureFlag) => readEntityData<boolean>(queryClient(), getKey(name));

const getOptions = (name: FeatureFlag) =>
  queryOptions({
    queryKey: getKey(name),
    queryFn: async () => {
      await featuresQuery.ensure();
      return read(name) ?? false;
    },
  });

/** One switch of the account. One that the service doesn't know is off. */
export const featureQuery = {
  useQuery: (name: FeatureFlag) => useQuery(getOptions(name)),
  useSuspenseQuery: (name: FeatureFlag) => useSuspenseQuery(getOptions(name)),
  ensure: (name: FeatureFlag) => queryClient().fetchQuery(getOptions(name)),
  read,
  set: (name: FeatureFlag, value: boolean) => void queryClient().setQueryData(getKey(name), value),
};

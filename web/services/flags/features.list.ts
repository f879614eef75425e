import { queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse, setQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { featuresClient } from "./features.instance";
import { featuresKeys } from "./features.keys";

/** Names of the server-side feature flags. */
export const FeatureFlag = {
  /** Plain agents may manage the campaigns of their own teams. */
  AgentManageCampaigns: "agent_manage_campaigns",
  QualificationSettings: "qualification_settings",
  FirstMessageSourceChart: "first_message_source_chart",
  CustomerAdditionalFields: "customer_additional_fields",
  SegmentsApiUi: "segments_api_ui",
  OpportunitiesShortenedPath: "opportunities_shortened_path",
  RealTimeOpportunities: "real-time-opportunities",
  /** The workspace may keep the legacy products without a deadline. */
  WhitelistedMigrationExcluded: "whitelisted_migration_excluded",
  /** Customers' images stay hidden until an agent wants to see them. */
  DisturbingContentDetection: "ruxo_app_disturbing_content_detection",
  /** The menu of the help entry; without it, the entry only opens the support chat. */
  HelpPicker: "help_picker",
} as const;
export type FeatureFlag = (typeof FeatureFlag)[keyof typeof FeatureFlag];

const listOptions = queryOptions({
  ...FRESHNESS.fixed,
  queryKey: featuresKeys.list,
  queryFn: () =>
    cacheResponse(unwrap(featuresClient().list()), ({ feature_flags }) =>
      feature_flags.map(({ name, value }) => {
        setQuery(featuresKeys.get(name), Boolean(value));
        return name;
      }),
    ),
});

export const featuresQuery = {
  useQuery: () => useQuery(listOptions),
  ensure: () => queryClient().fetchQuery(listOptions),
  prefetch: () => queryClient().prefetchQuery(listOptions),
};

const read = (name: FeatureFlag) => readEntityData<boolean>(queryClient(), featuresKeys.get(name));

const getOptions = (name: FeatureFlag) =>
  queryOptions({
    queryKey: featuresKeys.get(name),
    ...FRESHNESS.fixed,
    queryFn: async () => {
      await featuresQuery.ensure();
      return read(name) ?? false;
    },
  });

/** One feature flag of the account. Flags unknown to the service are off. */
export const featureQuery = {
  useQuery: (name: FeatureFlag) => useQuery(getOptions(name)),
  useSuspenseQuery: (name: FeatureFlag) => useSuspenseQuery(getOptions(name)),
  ensure: (name: FeatureFlag) => queryClient().fetchQuery(getOptions(name)),
  read,
  set: (name: FeatureFlag, value: boolean) => setQuery(featuresKeys.get(name), value),
};

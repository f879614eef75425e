import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { hubSourcesKeys } from "./hub/hub-sources.keys";
import type { HubSource, LearnedSource } from "./knowledge.types";
import { skillsKeys } from "./skills.keys";

/** A cached website or file. Never fetches. */
export const readLearnedSource = (id: string): LearnedSource | undefined =>
  readEntityData(queryClient(), skillsKeys.getSkill(id));

/** A cached article or question. Never fetches. */
export const readHubSource = (id: string): HubSource | undefined =>
  readEntityData(queryClient(), hubSourcesKeys.getSource(id));

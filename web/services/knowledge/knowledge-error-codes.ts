/** The `reason_code` of a failure. Compare it as received: "10002" isn't 10002. */
export const KnowledgeErrorCode = {
  BlockedCloudflare: "BLOCKED_CLOUDFLARE",
  NoSkills: 10001,
  NoKnowledge: 10002,
  NoAgents: 10003,
  SkillCancelled: 10004,
  SkillNotFound: 10005,
  SkillNotLearning: 10006,
  UnwantedStatusCode: 10007,
  UnspecifiedError: 10008,
} as const;

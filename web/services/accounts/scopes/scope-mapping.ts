import type { ScopeMapping } from "./access-scopes.types";

/** The arrangement of all scopes of the public APIs. */
export const SCOPE_MAPPING: ScopeMapping = {
  groups: [
    {
      id: "conversations",
      name: "Conversations",
      description: "Chats and tickets with your customers.",
      subsections: [
        {
          id: "chats",
          name: "Chats",
          rows: [
            {
              id: "chats",
              name: "Chats",
              description: "Chats and their messages.",
              scopes: { view: "chats:read", create: "chats:create", modify: "chats:manage" },
            },
            {
              id: "archives",
              name: "Archive",
              description: "Closed chats and their transcripts.",
              scopes: { view: "archives:read" },
            },
          ],
        },
        {
          id: "tickets",
          name: "Tickets",
          rows: [
            {
              id: "tickets",
              name: "Tickets",
              scopes: { view: "tickets:read", create: "tickets:create", modify: "tickets:manage" },
            },
          ],
        },
      ],
    },
    {
      id: "customers",
      name: "Customers",
      description: "People who write to you, and what you know about them.",
      subsections: [
        {
          id: "customers",
          rows: [
            {
              id: "customers",
              name: "Customer profiles",
              scopes: { view: "customers:read", modify: "customers:manage" },
            },
            {
              id: "bans",
              name: "Banned customers",
              scopes: { view: "bans:read", modify: "bans:manage" },
            },
          ],
        },
      ],
    },
    {
      id: "team",
      name: "Team",
      description: "Teammates, teams and their availability.",
      subsections: [
        {
          id: "team",
          rows: [
            { id: "agents", name: "Teammates", scopes: { view: "agents:read", modify: "agents:manage" } },
            { id: "teams", name: "Teams", scopes: { view: "teams:read", modify: "teams:manage" } },
            {
              id: "availability",
              name: "Availability",
              description: "Who accepts chats right now.",
              scopes: { view: "availability:read", modify: "availability:manage" },
            },
          ],
        },
      ],
    },
    {
      id: "configuration",
      name: "Configuration",
      description: "Tools and settings of the workspace.",
      subsections: [
        {
          id: "productivity",
          name: "Productivity",
          rows: [
            {
              id: "canned-responses",
              name: "Canned responses",
              scopes: { view: "canned-responses:read", modify: "canned-responses:manage" },
            },
            { id: "tags", name: "Tags", scopes: { view: "tags:read", modify: "tags:manage" } },
          ],
        },
        {
          id: "integrations",
          name: "Integrations",
          rows: [
            {
              id: "webhooks",
              name: "Webhooks",
              description: "Requests to your server when something happens.",
              scopes: { view: "webhooks:read", modify: "webhooks:manage" },
            },
            {
              id: "properties",
              name: "Properties",
              description: "Values that integrations store with chats, teams and the workspace.",
              scopes: { view: "properties:read", modify: "properties:manage" },
            },
          ],
        },
      ],
    },
    {
      id: "reports",
      name: "Reports",
      description: "Figures about chats, teammates and sales.",
      subsections: [{ id: "reports", rows: [{ id: "reports", name: "Reports", scopes: { view: "reports:read" } }] }],
    },
  ],
};

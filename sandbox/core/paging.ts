import { z } from "zod";
import { isFields } from "./schemas";

const MAX_LIMIT = 100;

/** A page id holds the first page's request and an offset, so the service keeps no cursors. */
function expandPageId(body: unknown): unknown {
  if (!isFields(body) || typeof body.page_id !== "string") return body;
  try {
    return { ...body, ...JSON.parse(Buffer.from(body.page_id, "base64url").toString()), page_id: undefined };
  } catch {
    // The id stays in the body, where the schema rejects it.
    return body;
  }
}

/** The body of a list request that is paged by `page_id`. */
export const pagedBody = <Shape extends z.ZodRawShape>(shape: Shape, defaultLimit: number) =>
  z.preprocess(
    expandPageId,
    z
      .object({
        page_id: z
          .string()
          .refine((id) => id === "", "is unknown")
          .nullish(),
        offset: z.int().min(0).default(0),
        limit: z.int().min(1).max(MAX_LIMIT).default(defaultLimit),
      })
      .extend(shape),
  );

export interface Page<Item> {
  items: Item[];
  next_page_id?: string;
  previous_page_id?: string;
}

export function takePage<Item>(items: Item[], request: { offset: number; limit: number }): Page<Item> {
  const { offset, limit } = request;
  const createId = (at: number) => Buffer.from(JSON.stringify({ ...request, offset: at })).toString("base64url");
  return {
    items: items.slice(offset, offset + limit),
    next_page_id: offset + limit < items.length ? createId(offset + limit) : undefined,
    previous_page_id: offset > 0 ? createId(Math.max(0, offset - limit)) : undefined,
  };
}

export const sortOrder = z.enum(["asc", "desc"]).default("desc");

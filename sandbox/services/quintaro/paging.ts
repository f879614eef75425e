import { type Fields, getOptionalNumber, getOptionalText } from "../../fields";
import { invalid } from "../../service-error";

interface PageOptions {
  defaultLimit: number;
  maxLimit?: number;
}

interface PageRequest {
  /** What the first page asked for; later pages only name their page id. */
  request: Fields;
  offset: number;
}

/** A page id carries the first page's request, so that the service has to remember nothing. */
export function readPage(request: Fields): PageRequest {
  const id = getOptionalText(request, "page_id");
  if (!id) return { request, offset: 0 };
  try {
    const { offset, ...first } = JSON.parse(Buffer.from(id, "base64url").toString());
    if (Number.isInteger(offset) && offset >= 0) return { request: { ...request, ...first }, offset };
  } catch {
    // Said below.
  }
  throw invalid("`page_id` is unknown");
}

export interface Page<Item> {
  items: Item[];
  next_page_id?: string;
  previous_page_id?: string;
}

export function takePage<Item>(
  items: Item[],
  { request, offset }: PageRequest,
  { defaultLimit, maxLimit = 100 }: PageOptions,
): Page<Item> {
  const limit = getOptionalNumber(request, "limit") ?? defaultLimit;
  if (!Number.isInteger(limit) || limit < 1 || limit > maxLimit) {
    throw invalid(`\`limit\` must be between 1 and ${maxLimit}`);
  }
  const { page_id: _, ...first } = request;
  const createId = (at: number) => Buffer.from(JSON.stringify({ ...first, offset: at })).toString("base64url");
  return {
    items: items.slice(offset, offset + limit),
    next_page_id: offset + limit < items.length ? createId(offset + limit) : undefined,
    previous_page_id: offset > 0 ? createId(Math.max(0, offset - limit)) : undefined,
  };
}

import { isPlainObject } from "es-toolkit";
import { z } from "zod";
import type { RichTextNode } from "@/services/fernholt/tickets/rich-text.types";

export const richTextSchema = z.array(z.custom<RichTextNode>(isPlainObject));

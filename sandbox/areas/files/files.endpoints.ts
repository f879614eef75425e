import { z } from "zod";
import { wire } from "../../core/endpoint";
import { found, ServiceError } from "../../core/service-error";
import { getActionPaths, quintaroApi } from "../../services/quintaro";
import { storeUpload } from "./files";

const MAX_FILE_SIZE = 10 * 1024 * 1024;
/** The types that a browser may display inline; all others are downloaded. */
const INLINE_TYPES = /^(image\/(png|jpeg|gif|webp)|audio\/[\w.+-]+|video\/[\w.+-]+|application\/pdf)$/;

export const endpoints = [
  quintaroApi.post(getActionPaths("agent", "upload_file"), {
    acceptsForm: true,
    body: z.object({ file: z.file() }),
    response: wire<{ url: string }>(),
    async handle({ workspace, body: { file } }) {
      if (file.size > MAX_FILE_SIZE) {
        throw new ServiceError("entity_too_large", "The file is larger than 10 MB", { status: 413 });
      }
      return { url: await storeUpload(workspace, file) };
    },
  }),

  quintaroApi.public.get("/files/:id/:name", {
    handle({ workspace, params, c }) {
      const file = found(workspace.files.get(params.id), "File");
      const isInline = INLINE_TYPES.test(file.type);
      return c.body(file.content, 200, {
        "Content-Type": isInline ? file.type : "application/octet-stream",
        "Content-Disposition": isInline ? "inline" : "attachment",
        "X-Content-Type-Options": "nosniff",
        "Cache-Control": "private, max-age=86400",
      });
    },
  }),
];

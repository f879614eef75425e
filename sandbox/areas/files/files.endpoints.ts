/*
 * Takes files from agents and serves them back. An upload answers with a URL that leads to the
 * download route, which works without a token.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { getActionPaths, quintaroApi } from "../../services/quintaro";
import { storeLimitedUpload } from "./files";

/** The types that a browser may display inline; all others are downloaded. */
const INLINE_TYPES = /^(image\/(png|jpeg|gif|webp)|audio\/[\w.+-]+|video\/[\w.+-]+|application\/pdf)$/;

export const endpoints = [
  quintaroApi.post(getActionPaths("agent", "upload_file"), {
    acceptsForm: true,
    body: z.object({ file: z.file() }),
    response: wire<{ url: string }>(),
    handle: async ({ workspace, body: { file } }) => ({ url: await storeLimitedUpload(workspace, file) }),
  }),

  quintaroApi.public.get("/files/:id/:name", {
    // The id alone finds the file; the name in the path is not compared.
    handle({ workspace, params, c }) {
      const file = found(workspace.files.get(params.id), "File");
      // An HTML page, for example, goes out as a plain binary download, so that a browser doesn't
      // run its scripts on the sandbox's origin.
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

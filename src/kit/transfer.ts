import { debounce } from "es-toolkit";
import { fileAt, keepTemporary, saveFile } from "./files";
import { type HttpResponse, type HttpTask, abortable } from "./http";
import { uploadMeter } from "./uploadMeter";
import { decodeValue } from "./url";

/** In ms. A film or a whole song takes minutes on a slow line. */
const patience = 30 * 60_000;
const defaultStallTimeout = 60_000;

interface Upload {
  url: string;
  /** The file's path on the phone. */
  path: string;
  /** The form field that carries the file. */
  field?: string;
  headers?: Record<string, string>;
  /** Further form fields. They go before the file, in this order. */
  fields?: Record<string, string>;
  /** Whole percent of what has been sent. */
  onProgress?: (percent: number) => void;
  /** How long it may make no progress, in ms. */
  timeout?: number;
}

/** Uploads one file as a form. Returns the response text, whatever its status. */
export function uploadFile(upload: Upload): HttpTask<HttpResponse<string>> {
  return abortable(
    async (signal) => {
      const file = await fileAt(upload.path);
      if (!file) throw new Error("file not found");
      const form = new FormData();
      for (const [name, value] of Object.entries(upload.fields ?? {})) form.append(name, value);
      form.append(upload.field ?? "file", file, file.name);
      signal.throwIfAborted();
      return send(upload, form, signal);
    },
    patience,
    "uploadFile",
  );
}

/** XMLHttpRequest, since fetch reports no upload progress. */
function send(upload: Upload, form: FormData, signal: AbortSignal): Promise<HttpResponse<string>> {
  const { url, headers = {}, onProgress, timeout = defaultStallTimeout } = upload;
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open("POST", url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);

    const restartTimeout = debounce(() => {
      reject(new Error("timeout"));
      request.abort();
    }, timeout);
    function report(percent: number) {
      restartTimeout();
      onProgress?.(percent);
    }
    if (!uploadMeter.use().follow(request, url, report)) {
      request.upload.addEventListener("progress", ({ loaded, total }) => {
        if (total) report(Math.floor((loaded / total) * 100));
      });
    }

    request.addEventListener("loadend", restartTimeout.cancel);
    request.addEventListener("load", () => resolve({ status: request.status, data: request.responseText }));
    request.addEventListener("error", () => reject(new Error("connection failed")));
    request.addEventListener("abort", () => reject(new Error("abort")));
    signal.addEventListener("abort", () => request.abort());
    restartTimeout();
    request.send(form);
  });
}

interface Download {
  url: string;
  /** Where the file shall stay; without it the file is a temporary one. */
  path?: string;
  /** How long it may make no progress, in ms. */
  timeout?: number;
}

/** Fetches a file whole. Fails when the server sends nothing for a while. */
async function fetchFile(url: string, signal: AbortSignal, timeout: number): Promise<{ status: number; content?: Blob }> {
  const stalled = new AbortController();
  signal.addEventListener("abort", () => stalled.abort());
  const restartTimeout = debounce(() => stalled.abort(new Error("timeout")), timeout);
  restartTimeout();
  try {
    const { status, body, headers } = await fetch(url, { signal: stalled.signal });
    if (status !== 200 || !body) return { status };
    const parts: BlobPart[] = [];
    const reader = body.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      restartTimeout();
      parts.push(part.value);
    }
    return { status, content: new Blob(parts, { type: headers.get("Content-Type") ?? "" }) };
  } finally {
    restartTimeout.cancel();
  }
}

/** Downloads a file. Resolves for every status, but with a path only for 200. */
export function downloadFile({ url, path, timeout = defaultStallTimeout }: Download): HttpTask<{ status: number; path: string }> {
  return abortable(
    async (signal) => {
      const { status, content } = await fetchFile(url, signal, timeout);
      if (!content) return { status, path: "" };
      if (!path) return { status, path: keepTemporary(content, lastSegment(url)) };
      await saveFile(path, content);
      return { status, path };
    },
    patience,
    "downloadFile",
  );
}

const lastSegment = (url: string) => decodeValue(url.split(/[?#]/)[0]!.split("/").pop()!);

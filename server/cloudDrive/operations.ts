/*
 * Serves a user's cloud drive: listing, searching, playing and deleting files, and sharing them
 * under a pair of codes. The file operations narrow the records to the caller's through driveOf,
 * so ids of other people's files match nothing. A share holds file ids, not copies: opening one
 * looks the files up again, while saving one adds new records with the same playUrl. Both go
 * through openShare, which checks that the share is open, then the lock, then the extraction code.
 */
import { randomBytes, randomInt } from "node:crypto";
import { cloudDriveApi } from "@api/cloudDrive";
import { attemptLimit } from "../core/attemptLimit";
import { type CallOf, implement } from "../core/implement";
import { type Call, page, refuse, localized } from "../core/operation";
import { timeText } from "../core/times";
import { type User, users } from "../users/records";
import { files, shares } from "./records";
import { requireSpace, spaceOf } from "./space";
import type { CloudFile, CloudShare } from "./types";

/**
 * Reverses the order of the collection. saveShare counts on this when it adds its copies back to
 * front.
 */
const driveOf = ({ userId }: User) => files.filter((file) => file.userId === userId).reverse();
/**
 * Keeps the owner and the address out of listings and share descriptions. The address is handed
 * out by getCloudMusicPlayUrl, to the file's owner.
 */
const row = ({ userId: _owner, playUrl: _address, ...file }: CloudFile) => file;

const isOpen = ({ expires }: CloudShare) => expires === 0 || expires > Date.now();

function drivePage(list: CloudFile[], call: Call) {
  const { rows, total } = page(list, call.query, 20);
  return { rows: rows.map(row), total };
}

/** Those of the named files that are in the caller's own drive. */
function ownFiles(call: Call, fileIds: unknown): CloudFile[] {
  // Takes one id or a list. Ids are compared as text, so 7 and "7" name the same file and
  // duplicates collapse.
  const wanted = new Set([fileIds].flat().map(String));
  return driveOf(call.requireUser()).filter((file) => wanted.has(String(file.fileId)));
}

function createShare(call: CallOf<typeof cloudDriveApi.createCloudShare>) {
  const shared = ownFiles(call, call.body.fileIds);
  if (shared.length === 0) refuse("There is no such file in your drive", "云盘中没有这个文件", call);
  // Ended shares are cleared out when the next one is created. Until then they remain stored,
  // which is why openShare tests isOpen itself.
  for (const old of shares.filter((share) => !isOpen(share))) shares.remove(old.shareCode);
  // Without expireDays this is 7, so the share ends 604,800,000 ms from now. Zero or less stores
  // 0, which isOpen reads as no end.
  const days = Number(call.body.expireDays ?? 7);
  const { shareCode, extractCode } = shares.add({
    shareCode: randomBytes(9).toString("base64url"),
    extractCode: String(randomInt(1000, 10_000)),
    userId: call.requireUser().userId,
    fileIds: shared.map((file) => file.fileId),
    expires: days > 0 ? Date.now() + days * 86_400_000 : 0,
  });
  return { data: { shareCode, extractCode, shareUrl: `/cloud-share/${shareCode}` } };
}

type ShareCall = CallOf<typeof cloudDriveApi.accessCloudShare>;

/** Four digits are soon guessed. */
const wrongCodes = attemptLimit(5, 10 * 60_000);

/** The files of the share that the caller has both codes of. */
function openShare(call: ShareCall): CloudFile[] {
  const share = shares.get(call.body.shareCode);
  // Files deleted since then drop out of the list. A share with none left is refused just like an
  // unknown or ended one.
  const shared = share && isOpen(share) ? share.fileIds.flatMap((fileId) => files.get(fileId) ?? []) : [];
  if (!share || shared.length === 0) refuse("This share has ended", "分享已失效", call);
  // Tested before the code is compared, so while the lock holds even the right code is refused.
  // Failures are counted per share, not per caller.
  if (wrongCodes.isLocked(share.shareCode)) refuse("Too many wrong codes. Try again later", "错误次数过多，请稍后再试", call);
  if (share.extractCode !== String(call.body.extractCode)) {
    wrongCodes.fail(share.shareCode);
    refuse("The extraction code is wrong", "提取码错误", call);
  }
  return shared;
}

function describeShare(call: ShareCall) {
  const items = openShare(call).map(row);
  const sharer = users.get(shares.get(call.body.shareCode)?.userId)?.nickName ?? "";
  const title = items.length === 1 ? items[0]!.title : localized(`Music from ${sharer}`, `${sharer}的音乐`, call);
  return { data: { title, fileCount: items.length, items } };
}

/** Copies the shared files into the caller's drive. What is there already isn't copied again. */
function saveShare(call: ShareCall) {
  const user = call.requireUser();
  const drive = driveOf(user);
  // Compares addresses because a saved copy has a fileId of its own but keeps the playUrl.
  const news = openShare(call).filter((file) => !drive.some((own) => own.playUrl === file.playUrl));
  // Measures the whole batch before the first file is added, so a share that doesn't fit isn't
  // saved in part.
  requireSpace(news, call);
  const createTime = timeText();
  // The old fileId is left out because the copy needs its own. Adding in reverse makes up for
  // driveOf's reversal: shared files 9, 4 are added as 4, 9 and listed with the copy of 9 first.
  for (const { fileId: _original, ...file } of news.reverse()) files.add({ ...file, userId: user.userId, createTime });
}

/** Cloud drives and shares. The drive is always the caller's: `userId` in the query is ignored. */
export const cloudDriveOperations = implement(cloudDriveApi, {
  getCloudSpaceInfo: (call) => ({ data: spaceOf(call.requireUser()) }),
  getCloudMusicList: (call) => drivePage(driveOf(call.requireUser()), call),
  searchCloudMusic: (call) => {
    const word = String(call.query.keyword ?? "")
      .trim()
      .toLowerCase();
    // The line break keeps a word from matching across the end of the title and the start of the
    // artist. An empty keyword matches the whole drive.
    const found = driveOf(call.requireUser()).filter(({ title, artist }) => `${title}\n${artist}`.toLowerCase().includes(word));
    return { data: { cloudMusics: drivePage(found, call) } };
  },
  getCloudMusicPlayUrl: (call) => {
    const [file] = ownFiles(call, call.params.fileId);
    return { data: { playUrl: (file ?? refuse("There is no such file in your drive", "云盘中没有这个文件", call)).playUrl } };
  },
  deleteCloudMusic: (call) => {
    // Ids that aren't in the caller's drive are skipped without an error. Shares keep the id of a
    // deleted file, and openShare passes over it.
    for (const file of ownFiles(call, call.body.fileIds)) files.remove(file.fileId);
  },

  createCloudShare: createShare,
  accessCloudShare: describeShare,
  saveCloudShare: saveShare,
});

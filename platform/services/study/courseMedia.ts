/*
 * Finds the file behind an id and answers with its record, a description of it in storage, a
 * redirect to its path, or a stream index. The id may belong to a file or to the resource of a
 * section; routes that accept both try `findFile` first and then go through the section's
 * attachment. Video streams all come from one lesson index, whose part names are rewritten to full
 * paths before it is sent.
 */
import type { Platform } from '../../types'
import {
  courseAPI,
  sectionTypes,
  type FileRecord,
  type ScormNode,
  type VideoSource,
} from '../../../src/api/courseStudy'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, FileReply, refuse, type Exchange, redirect } from '../../core/exchange'
import { sectionsOf } from '../../data/study/courses'
import { storedFile } from '../../data/knowledge/files'
import { courseFiles } from '../../data/study/courseFiles'
import { mediaFile } from '../media'

/** The files behind sections, and the streams of their videos. */
export function courseMedia({ get, post, data }: Platform) {
  /** A sample file, or one that a member uploaded. */
  function findFile(id?: string): FileRecord | undefined {
    // Looked up first but used last: when `storedFile` knows the id, its record wins over the
    // upload.
    const uploaded = data.files.table.find(id)
    return (
      storedFile(id) ??
      (uploaded && { ...data.files.recordOf(uploaded), path: `/${data.files.pathOf(uploaded)}` })
    )
  }
  // Callers use the result without a check, so they count on `refuse` to end the request when
  // there is no file.
  const fileById = (id?: string) => findFile(id) ?? refuse(errorCodes.gone, `no file ${id}`, 404)
  const fileOfResource = (id?: string) =>
    fileById(data.study.courses.sections().find(({ resourceId }) => resourceId === id)?.attachmentId)

  // The same three variants are given whatever video is asked for. The audio variant has no
  // `m3u8Path`, as there is no stream for it.
  const definitions = (): VideoSource[] => {
    const { video, smallVideo, audio } = courseFiles
    // Turns a path such as `x/lesson.mp4` into `x/lesson/index.m3u8`, so the index must lie in a
    // folder named after the film.
    const streamOf = ({ path }: FileRecord) => path.replace('.mp4', '/index.m3u8')
    return [
      { id: video.id, def: 0, name: '标清', path: video.path, m3u8Path: streamOf(video), size: video.size },
      {
        id: smallVideo.id,
        def: 1,
        name: '流畅',
        path: smallVideo.path,
        m3u8Path: streamOf(smallVideo),
        size: smallVideo.size,
      },
      { id: audio.id, def: 4, name: '音频', path: audio.path, size: audio.size },
    ]
  }

  // The resource lookup runs only if no file has the id, and it refuses the request if that fails
  // too.
  get(systemAPI.getFileInfo, ({ params }) => findFile(params.id) ?? fileOfResource(params.id))
  for (const path of [systemAPI.filePreview, systemAPI.filePreviewForReview])
    get(path, ({ params }) => redirect((findFile(params.id) ?? fileOfResource(params.id)).path))
  get(courseAPI.getFileInfoWithCloud, ({ params }) => fileOfResource(params.id))
  // Answers in the order of the ids. One id that leads to no file refuses the whole request, not
  // just its own entry.
  get(systemAPI.getFileArr, ({ query }) =>
    query.ids!.split(',').map(id => findFile(id) ?? fileOfResource(id)),
  )
  get(courseAPI.getMp4Files, definitions)
  get(courseAPI.getM3u8FileInfo, ({ params }) => {
    const file = fileById(params.id)
    // Only a path with `lesson.mp4` in it changes; other files keep their own path and play
    // without a stream.
    return { ...file, path: file.path.replace('lesson.mp4', 'lesson/index.m3u8') }
  })
  get(courseAPI.getVideoUrlNew, definitions)
  /** Our films have a stream; uploaded ones play as they are. */
  get(systemAPI.createM3u8Token, ({ query }) =>
    data.files.table.find(query.attachmentId) ? {} : { result: true },
  )

  /** As companies with cloud storage are told of their files. */
  const described = ({ path: url, filename, extention, size, contentType }: FileRecord) => ({
    url: data.files.inStorage(url),
    filename,
    size,
    contentType,
    extention,
    type: extention,
  })
  get(systemAPI.fileCloudPreview, ({ query }) => {
    const file = fileById(query.id)
    // A file with a translated version is described by that version. Only one step is followed, so
    // a `translateId` on the second file is not looked at.
    return described(file.translateId ? fileById(file.translateId) : file)
  })
  get(systemAPI.checkFileInfo, ({ params }) => described(fileById(params.id)))
  get(courseAPI.appDownloaNew, ({ query }) => described(findFile(query.id) ?? fileOfResource(query.id)))

  get(courseAPI.isCloudFile, () => data.files.isApart)

  post(courseAPI.offlineCount, () => ({}))
  get(courseAPI.getCourseWare, () => ({ viewUrl: '/media/pages/courseware.html' }))

  // The same two items for every id, with `at` matching each title to its page: `quiz` is at 1 and
  // becomes `item-quiz` with `quiz.html`. A new page needs a title at the same position.
  get(courseAPI.getScormTree, ({ params }): ScormNode[] =>
    ['hazards', 'quiz'].map((name, at) => ({
      parentId: 'course',
      id: `item-${name}`,
      title: ['四种常见的危险', '小测验'][at]!,
      href: `${name}.html`,
      attachmentId: params.id!,
      scormtype: 'sco',
    })),
  )

  /** A video's index whose parts lie where the file lies. */
  async function stream({ query }: Exchange): Promise<FileReply> {
    // The token is read from the query here, not from the signed-in member of the exchange.
    if (!data.sessions.memberOf(query.access_token)) refuse(errorCodes.noRights, 'Sign in first', 401)
    // Sounds and documents are files only.
    if (!(findFile(query.attachmentId)?.contentType ?? 'video').startsWith('video'))
      refuse(errorCodes.gone, 'no stream', 404)
    const index = await mediaFile('video/lesson/index.m3u8')
    // Puts the folder before each line that is neither empty nor a `#` tag: `part0.ts` becomes
    // `/media/video/lesson/part0.ts`. Without it, players would look for the parts next to the
    // address of this route.
    const text = index!.bytes.toString().replace(/^(?!#)(?=.)/gm, '/media/video/lesson/')
    // `no-store` keeps caches from handing on an index that is given only after the token check.
    return new FileReply(Buffer.from(text), index!.type, { 'cache-control': 'no-store' })
  }
  for (const path of [
    systemAPI.m3u8Url,
    courseAPI.cloudFileM3u8Url,
    courseAPI.previewLimit,
    courseAPI.previewLimitCloud,
  ])
    get(path, stream)

  /** Courses with the sections that play outside the course page. */
  get(courseAPI.getStudyVideoList, ({ query }) =>
    query.ids!.split(',').flatMap(id => {
      // Unknown courses are left out, so the answer can be shorter than the list of ids. A known
      // course without sound or video stays, with an empty list of sections.
      const course = data.study.courses.find(id)
      if (!course) return []
      const courseChapterSections = sectionsOf(course)
        .filter(({ sectionType }) => sectionType === sectionTypes.mp3 || sectionType === sectionTypes.mp4)
        .map(({ id: sectionId, resourceId, sectionType, isCloud, name }) => ({
          id: sectionId,
          resourceId,
          sectionType,
          isCloud,
          name,
        }))
      return [{ id, courseChapterSections }]
    }),
  )
}

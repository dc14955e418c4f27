import { service, type Ours, type Path } from './service'

/** Training rooms, and who has asked for them. */
export const classroomAPI = service({
  classRoomListApi: 'training/classroom-application/front/page' as Path<{ datas: ClassroomBookingRequest[] }>,
  updateClassroomApi: 'training/classroom-application/front/status' as Path<unknown, { code: number }>,
  detail: 'training/classroom-application/front/detail' as Path<ClassroomBooking>,
  /** Asks for a room, or asks again with the id of a request that was withdrawn or refused. */
  submit: 'training/classroom-application/front/submit' as Path<unknown, { id: string }>,
  rooms: 'training/classroom/front/list' as Path<Classroom[]>,
  /** What is asked for and booked between two times. */
  occupancy: 'training/classroom/front/occupancy' as Path<RoomBooking[]>,
})

/** 0 withdrawn, 1 awaits its review, 2 approved, 3 refused. */
export const auditStates = { withdrawn: 0, waiting: 1, approved: 2, refused: 3 } as const

export interface ClassroomBookingRequest {
  id: string
  applyMemberIdFullName: string
  classroomIdClassroomName: string
  applyStartTime: number | string
  applyEndTime: number | string
  auditStatus: number | string
}

/** A request as its form shows it. */
export interface ClassroomBooking
  extends ClassroomBookingRequest, Ours<{ classroomId: string; purpose: string }> {}

export interface Classroom {
  id: string
  name: string
}

export interface RoomBooking {
  classroomId: string
  startTime: number
  endTime: number
  auditStatus: number
}

/*
 * Turns pointer events into gestures. Each listener keeps its own map of the fingers that are
 * down, and the hold from which the gesture began. follow updates both, then tell measures the
 * present hold against that start and calls the handler if the wanted name is among those that
 * fit. Distance, scale and rotation are thus totals since the start, not steps between two events.
 */
import { type Hold, holdOf } from '../../base/fingers.ts'

export interface TouchGesture {
  /** Pixels since the gesture began. */
  X: number
  Y: number
  distance: number
  /** Milliseconds since then, and pixels in each. */
  touch_Time: number
  velocityX: number
  velocityY: number
  type: string
  direction: 'none' | 'left' | 'right' | 'top' | 'down'
  eventType: Phase
  pointers: { clientX: number; clientY: number }[]
  scale?: string
  rotation?: number
  element: HTMLElement
}

type Phase = 'start' | 'move' | 'end' | 'cancel'
const phases: Record<string, Phase> = {
  pointerdown: 'start',
  pointermove: 'move',
  pointerup: 'end',
  pointercancel: 'cancel',
}
/**
 * Names such as panup say "up" where the gesture's direction says "top".
 */
const names = { left: 'left', right: 'right', top: 'up', down: 'down', none: 'none' }
const farEnough = 10
const fastEnough = 0.3

/**
 * The longer way decides, and a tie counts as sideways: (-5, 5) is left.
 */
function sideOf(x: number, y: number) {
  if (!x && !y) return 'none'
  if (Math.abs(x) >= Math.abs(y)) return x < 0 ? 'left' : 'right'
  return y < 0 ? 'top' : 'down'
}

/** Listens for one gesture: pan, swipe, pinch or rotate, also with a phase or direction, such as panend or swipeleft. */
export function listenForTouch(element: HTMLElement, name: string, handler: (gesture: TouchGesture) => void) {
  const needed = /^(pinch|rotate)/.test(name) ? 2 : 1
  const fingers = new Map<number, PointerEvent>()
  let from: (Hold & { time: number }) | undefined

  function tell(event: PointerEvent, eventType: Phase) {
    const now = holdOf(fingers.values())
    const [X, Y, touch_Time] = [now.x - from!.x, now.y - from!.y, event.timeStamp - from!.time]
    const direction = sideOf(X, Y)
    const distance = Math.hypot(X, Y)
    const scale = now.gap / from!.gap
    // An event may have the same time as the start, so 1 avoids a division by zero.
    const speed = distance / (touch_Time || 1)
    const happened =
      needed === 2
        ? ['pinch', `pinch${eventType}`, scale < 1 ? 'pinchin' : 'pinchout', 'rotate', `rotate${eventType}`]
        : ['pan', `pan${eventType}`, `pan${names[direction]}`]
    // Known only when the finger lifts, as the speed is the average since the start.
    if (needed === 1 && eventType === 'end' && distance > farEnough && speed > fastEnough)
      happened.push('swipe', `swipe${names[direction]}`)
    if (!happened.includes(name)) return
    handler({
      X,
      Y,
      distance,
      touch_Time,
      velocityX: X / (touch_Time || 1),
      velocityY: Y / (touch_Time || 1),
      type: name,
      direction,
      eventType,
      pointers: [...fingers.values()].map(({ clientX, clientY }) => ({ clientX, clientY })),
      ...(name.startsWith('pinch') && { scale: scale.toFixed(2) }),
      ...(name.startsWith('rotate') && { rotation: now.angle - from!.angle }),
      element,
    })
  }

  function follow(event: PointerEvent) {
    const phase = phases[event.type]!
    // Keeps the finger's later events coming to this element when it slides off.
    if (phase === 'start') element.setPointerCapture(event.pointerId)
    else if (!fingers.has(event.pointerId)) return
    fingers.set(event.pointerId, event)
    // The last finger needed starts the gesture, so a pinch is measured from the gap at the second
    // touch.
    if (phase === 'start' && fingers.size === needed) from = { ...holdOf(fingers.values()), time: event.timeStamp }
    if (from) tell(event, phase)
    // Only after tell, which still counts the lifted finger. A finger that stays down tells
    // nothing more until a new touch starts a gesture.
    if (phase === 'end' || phase === 'cancel') {
      fingers.delete(event.pointerId)
      from = undefined
    }
  }

  // Otherwise the browser may take the touch for scrolling or zooming and cancel the pointer.
  element.style.touchAction = 'none'
  for (const type of Object.keys(phases)) element.addEventListener(type, follow as EventListener)
}

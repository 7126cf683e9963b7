/**
 * Of a double tap: milliseconds between its taps, and pixels between their places. Who taps the arrow back again and again
 * to leave several pages is hardly slower.
 */
const [soon, near] = [300, 30]

const thingAt = (target: Element) => target.closest('a, button, label, input, textarea, [role]') ?? target
/** Options of a long list have a row each around them. */
const listAround = (thing: Element) => thing.closest('[role$="group"]') ?? thing.parentElement

/**
 * The second of two quick taps must not hit what the first one has brought under the finger: a button of the next page,
 * say, or the next entry of a list. What stands side by side, such as the lines of a wheel or options, can be tapped in
 * turn.
 */
export function ignoreSecondTaps() {
  let last: { at: number; x: number; y: number; hit: Element } | undefined
  /** A tap on a label is followed by a click of its field, which is no tap. */
  let isTap = false
  addEventListener('pointerdown', ({ pointerType }) => void (isTap = pointerType === 'touch'), true)
  addEventListener(
    'click',
    (event) => {
      if (!isTap) return
      isTap = false
      const { timeStamp: at, clientX: x, clientY: y } = event
      const hit = thingAt(event.target as Element)
      const isSecond = last && at - last.at < soon && Math.hypot(x - last.x, y - last.y) < near
      const isBeside = last?.hit.isConnected && listAround(last.hit) === listAround(hit)
      if (isSecond && hit !== last!.hit && !isBeside) {
        event.stopImmediatePropagation()
        event.preventDefault()
      } else last = { at, x, y, hit }
    },
    true,
  )
}
